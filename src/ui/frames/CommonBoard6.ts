import { TabBoard } from './TabBoard';

/** A small frame with tabs and a close button, and nothing else. */
export class CommonBoard6 extends TabBoard {}
