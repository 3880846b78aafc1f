/** The memory of one running server. Each topic keeps its own share of it; see `worldPart`. */
export class World {
  readonly parts = new Map<unknown, unknown>();
  /** Tests move the server's clock by changing this. */
  clockShift = 0;

  now(): Date {
    return new Date(Date.now() + this.clockShift);
  }
}

/** A share of the world that is made when it is first asked for. */
export function worldPart<T>(create: (world: World) => T): (world: World) => T {
  return (world) => {
    if (!world.parts.has(create)) world.parts.set(create, create(world));
    return world.parts.get(create) as T;
  };
}
