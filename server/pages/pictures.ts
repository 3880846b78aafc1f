import { Router } from 'express';
import { drawings, logo, noPicture } from './drawings';

export type PictureKind = keyof typeof drawings;

/** Two hosts with the same pictures, told apart by path. The second one is always down. */
export const WORKING_HOST = '/img/';
export const FAILING_HOST = '/img-down/';

/** The address of a picture that is made from its seed, and so is the same in every run. */
export const pictureUrl = (origin: string, kind: PictureKind, seed: string | number) =>
  `${origin}${WORKING_HOST}${kind}/${encodeURIComponent(seed)}.svg`;

export function picturePages(router: Router): void {
  router.get(`${WORKING_HOST}logo.png`, (_, response) => response.type('svg').send(logo));
  router.get(`${WORKING_HOST}default.svg`, (_, response) => response.type('svg').send(noPicture));
  for (const [kind, draw] of Object.entries(drawings)) {
    router.get(`${WORKING_HOST}${kind}/:seed`, ({ path }, response) => response.type('svg').send(draw(path)));
  }
  router.get(`${FAILING_HOST}*path`, (_, response) => response.sendStatus(503));
}
