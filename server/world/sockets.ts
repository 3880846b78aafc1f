import type { WebSocket } from 'ws';
import { World, worldPart } from './world';

/** The open sockets, each with the id of its account. */
export const sockets = worldPart(() => new Map<WebSocket, string>());

/** Sends a message to one account, or to everybody. */
export function push(world: World, message: object, accountId?: string): void {
  for (const [socket, owner] of sockets(world)) {
    if (!accountId || owner === accountId) socket.send(JSON.stringify(message));
  }
}
