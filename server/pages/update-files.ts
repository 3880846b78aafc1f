import { Router } from 'express';
import { offeredUpdate } from '../world/updates';
import { World } from '../world/world';

export function updateFiles(router: Router, world: World): void {
  router.get('/releases/www.zip', (_, response) => response.type('zip').send(offeredUpdate(world).zip));
  router.get('/releases/lantu.apk', (_, response) => response.type('apk').send(offeredUpdate(world).apk));
}
