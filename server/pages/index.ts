import { Router } from 'express';
import { World } from '../world/world';

/** What the server offers beside its methods: pages, pictures, scripts and files. */
export const pages: ((router: Router, world: World) => void)[] = [];
