import { splitAt, withQuery } from '@app/core/routing/paths';

export interface FailoverNode {
  /** A text that occurs in the address of every picture of this host. */
  Url: string;
  /** Hosts of one group serve the same pictures. */
  GroupName?: string;
  IsNormal?: boolean;
}

export interface FailoverTable {
  DefaultUrl?: string;
  Nodes?: FailoverNode[];
}

export const getSrc = (address?: string) => splitAt(address ?? '', '?')[0];

export const withStamp = (address: string, stamp: string | number) => withQuery(address, `v=${stamp}`);

/** Elements report absolute addresses, whatever they were given. */
export function absolute(address: string): string {
  try {
    return new URL(address, document.baseURI).href;
  } catch {
    return address;
  }
}

export function isDefaultPicture({ DefaultUrl }: FailoverTable, address: string): boolean {
  const comparable = (text: string) => getSrc(absolute(text)).toLowerCase();
  return !!DefaultUrl && !!address && comparable(address) === comparable(DefaultUrl);
}

/** Finds the host of an address and marks it as failed in the table, so that it is not tried again. */
export function getNode(table: FailoverTable, address: string): FailoverNode | undefined {
  const host = table.Nodes?.find((node) => node.Url && address.includes(node.Url));
  if (host) host.IsNormal = false;
  return host;
}

/** The address to try after `address` has failed: on the next host, then the default picture, then none. */
export function nextAddress(table: FailoverTable, address: string, movedTo = new Set<string>()): string | undefined {
  if (isDefaultPicture(table, address)) return undefined;
  const moved = onNextHost(table, address, movedTo) ?? table.DefaultUrl;
  return moved ? withStamp(moved, new Date().toString()) : undefined;
}

function onNextHost(table: FailoverTable, address: string, movedTo: Set<string>): string | undefined {
  const failed = getNode(table, address);
  if (!failed) return undefined;
  // If a host's name contains the failed one, it is never marked as failed itself. Without this check, the search would not end.
  const wasTried = ({ Url }: FailoverNode) => movedTo.has(Url) && Url.includes(failed.Url);
  const host = table.Nodes?.find(
    (node) => node.Url && node.IsNormal !== false && node.GroupName === failed.GroupName && !wasTried(node),
  );
  if (!host) return undefined;
  movedTo.add(host.Url);
  return getSrc(address).replace(failed.Url, () => host.Url);
}
