import { Type, inject } from '@angular/core';

type Operation = (...args: never[]) => unknown;
type OperationName<Source> = { [Name in keyof Source]: Source[Name] extends Operation ? Name : never }[keyof Source];
type Part = () => unknown;
type Offers<Parts> = Parts extends [() => infer Offer, ...infer Others] ? Offer & Offers<Others> : object;

/** Names what a front offers of one of the classes behind it. */
export function part<Source, Name extends OperationName<Source>>(source: Type<Source>, ...names: Name[]) {
  return (): Pick<Source, Name> => {
    const object = inject(source);
    return Object.fromEntries(names.map((name) => [name, (object[name] as Operation).bind(object)])) as never;
  };
}

/**
 * The base of a service that hands its work to the classes behind it. A search for the callers of an operation finds
 * those who call it through the service; a forwarding method would end the search.
 */
export const frontOf = <Parts extends Part[]>(...parts: Parts): new () => Offers<Parts> =>
  extendedFront(class {}, ...parts) as never;

/** The same for a service that has a base class already. */
export function extendedFront<Base extends abstract new (...args: never[]) => object, Parts extends Part[]>(
  base: Base,
  ...parts: Parts
): abstract new (...args: ConstructorParameters<Base>) => InstanceType<Base> & Offers<Parts> {
  return class extends (base as unknown as new (...args: unknown[]) => object) {
    constructor(...args: unknown[]) {
      super(...args);
      for (const offer of parts) Object.assign(this, offer());
    }
  } as never;
}
