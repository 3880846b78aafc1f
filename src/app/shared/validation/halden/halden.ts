import { ClassBase } from './class-base';
import { ImageRecover } from './image-recover';
import { Validator } from './validator';

/** The whole library under its own name. Who needs one part imports that part's file, and loads less. */
export const Halden = { ClassBase, Validator, ImageRecover };

export const halden = new ClassBase();
export const Hcb = new ClassBase();
