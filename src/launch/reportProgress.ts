import { PreloadToolFuncs } from './PreloadToolFuncs';
import type { Progress } from './Progress';
import { Report2Type } from './Report2Type';

/** Tells how far the start-up or the login has come. */
export function reportProgress(point: Progress): void {
  PreloadToolFuncs.report2(Report2Type.ID_12, point, Report2Type.par_12());
}
