import { ClassBase } from './class-base';
import { ImageRecover } from './image-recover';
import { Validator } from './validator';

/** The whole library under its own name. To load less, import only the file of the part that you need. */
export const Halden = { ClassBase, Validator, ImageRecover };

export const halden = new ClassBase();
export const Hcb = new ClassBase();
