import { Router } from 'express';
import { World } from '../world/world';
import { airlineLogoPages } from './airline-logos';
import { picturePages } from './pictures';

/** What the server offers beside its methods: pages, pictures, scripts and files. */
export const pages: ((router: Router, world: World) => void)[] = [airlineLogoPages, picturePages];
