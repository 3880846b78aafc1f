import { Router } from 'express';
import { World, worldPart } from '../world/world';

export const UPLOAD_PATH = '/img/upload/';

/** The JPEGs that were added to the library, newest first. */
export const uploads = worldPart((): { id: string; accountId: string; time: Date; content: Buffer }[] => []);

export function galleryPages(router: Router, world: World): void {
  router.get(`${UPLOAD_PATH}:id`, ({ params }, response) => {
    const upload = uploads(world).find(({ id }) => id === params['id']);
    if (upload) response.type('jpeg').send(upload.content);
    else response.sendStatus(404);
  });
}
