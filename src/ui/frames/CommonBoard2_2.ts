import { SimpleBoard } from './SimpleBoard';

/** A frame with a close button and nothing else. */
export class CommonBoard2_2 extends SimpleBoard {}
