import type { UIObject } from './UIObject';

/** Events of UI objects. */
export const UIEvent = {
  /** On the UI root: a finger or the mouse was pressed anywhere; once per press. */
  Press: 'press',
  TouchBegin: 'touch-begin',
  TouchMove: 'touch-move',
  TouchEnd: 'touch-end',
  Click: 'click',
  /** A list's row was tapped; carries the row. */
  ClickItem: 'click-item',
  /** A button's, controller's, input's or combo box's value changed. */
  Changed: 'changed',
  /** An input was committed. */
  Submit: 'submit',
  /** A link in a rich text was tapped; carries its target. */
  Link: 'link',
  Scroll: 'scroll',
  /** A scroll pane was scrolled to its end. */
  ScrollEnd: 'scroll-end',
  DragStart: 'drag-start',
  DragMove: 'drag-move',
  DragEnd: 'drag-end',
  /** The host took the dragging touch away: the object belongs where it was. */
  DragBreak: 'drag-break',
  /** A carried picture was let go over the object; carries a `Drop`. */
  Drop: 'drop',
  /** A folder of a tree list was opened or closed; carries its node. */
  Folded: 'folded',
  SizeChanged: 'size-changed',
  PlaceChanged: 'place-changed',
} as const;

/** A touch as UI objects get to know it; it rises from the touched object to the root. */
export class UITouch {
  /** The object whose listener is being called. */
  sender!: UIObject;

  constructor(
    readonly type: string,
    readonly touchId: number,
    /** Where the touch is, in the UI root's coordinates. */
    readonly x: number,
    readonly y: number,
    /** The same point exactly as the host reported it, in screen coordinates. */
    readonly rawPos: { x: number; y: number },
    /** The object that was touched. */
    readonly target: UIObject,
  ) {}
}

/** Emitted on a list's node after every `SetData`. */
export const SETDATA = 'ui_setdata';

/** On the node of a list whose rows have another size than when it took its data. */
export const ROWS_RESIZED = 'ui_rows_resized';
