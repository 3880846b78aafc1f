import type { WebSocket } from 'ws';
import { World, worldPart } from './world';

/** The open sockets. */
export const sockets = worldPart(() => new Set<WebSocket>());

/** Sends a message to everybody. */
export function push(world: World, message: object): void {
  sockets(world).forEach((socket) => socket.send(JSON.stringify(message)));
}
