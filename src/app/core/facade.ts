import { Type, inject } from '@angular/core';

type Operation = (...args: never[]) => unknown;
type OperationName<Source> = { [Name in keyof Source]: Source[Name] extends Operation ? Name : never }[keyof Source];
type Part = () => unknown;
type Offers<Parts> = Parts extends [() => infer Offer, ...infer Others] ? Offer & Offers<Others> : object;

/** Lists the methods of one class that a facade offers. */
export function part<Source, Name extends OperationName<Source>>(source: Type<Source>, ...names: Name[]) {
  return (): Pick<Source, Name> => {
    const object = inject(source);
    return Object.fromEntries(names.map((name) => [name, (object[name] as Operation).bind(object)])) as never;
  };
}

/**
 * Creates the base class of a facade, which offers methods of several other classes. An editor's search for the callers of a
 * method then also finds the calls through the facade. Handwritten forwarding methods would hide them.
 */
export const facadeOf = <Parts extends Part[]>(...parts: Parts): new () => Offers<Parts> =>
  extendedFacade(class {}, ...parts) as never;

/** Like `facadeOf`, for a service that also extends another class. */
export function extendedFacade<Base extends abstract new (...args: never[]) => object, Parts extends Part[]>(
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
