/** The data of one running server. Each topic has a part of its own: see `worldPart`. */
export class World {
  readonly parts = new Map<unknown, unknown>();
  /** Tests move the server's clock by changing this. */
  clockShift = 0;

  now(): Date {
    return new Date(Date.now() + this.clockShift);
  }
}

/** Defines a part of the world, which is created when it is first read. */
export function worldPart<T>(create: (world: World) => T): (world: World) => T {
  return (world) => {
    if (!world.parts.has(create)) world.parts.set(create, create(world));
    return world.parts.get(create) as T;
  };
}
