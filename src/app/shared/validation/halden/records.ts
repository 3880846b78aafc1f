const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value));

export function LoadConfig<Target extends object>(target: Target, config?: Partial<Target> | null): void {
  Object.assign(target, config);
}

/** Copies records and lists at every depth. Unlike `structuredClone`, it accepts functions and elements. */
export function Clone<T>(source: T): T {
  if (Array.isArray(source)) return source.map(Clone) as T;
  if (!isRecord(source)) return source;
  return Object.fromEntries(Object.entries(source).map(([name, value]) => [name, Clone(value)])) as T;
}

/** Not JSON, and nothing is escaped: the result is for reading and must never be evaluated. */
export function Serialize(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(serializeMember).join(',')}]`;
  if (value instanceof Date) return `new Date(${value.getTime()})`;
  if (value instanceof RegExp || typeof value === 'function') return String(value);
  if (typeof value !== 'object' || !value) return 'null';
  const members = Object.entries(value).map(([name, member]) => `${name}:${serializeMember(member)}`);
  return `{${members.join(',')}}`;
}

function serializeMember(value: unknown): string {
  if (typeof value === 'string') return `"${value}"`;
  return typeof value === 'number' || typeof value === 'boolean' ? String(value) : Serialize(value);
}

export function Deserialize(text?: string | null): unknown {
  try {
    return text ? JSON.parse(text) : [];
  } catch {
    return [];
  }
}

export const ReplaceAll = (source: string, searched: string, replacement: string) =>
  source.split(searched).join(replacement);
