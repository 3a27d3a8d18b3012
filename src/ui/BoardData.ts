import type { ViewRef } from './ViewRegistry';

/** What a window tells its simple frame. */
export class BoardData {
  constructor(
    /** The window that the frame's close button closes. */
    public view: ViewRef,
    /** Keeps the title of the package when absent. */
    public title?: string | null,
    /** The help text behind the frame's help button; without one the button is hidden. */
    public help_key?: number | null,
    /** Called after the close button of a `CommonBoard3` has closed the window. */
    public colse_callback?: (() => void) | null,
  ) {}
}
