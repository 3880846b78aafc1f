import { Router } from 'express';
import { World } from '../world/world';
import { picturePages } from './pictures';

/** What the server offers beside its methods: pages, pictures, scripts and files. */
export const pages: ((router: Router, world: World) => void)[] = [picturePages];
