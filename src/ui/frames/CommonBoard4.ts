import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { child } from '../nodes';
import { SimpleBoard } from './SimpleBoard';

/** The frame of dialogs that explain themselves: with a help button. */
export class CommonBoard4 extends SimpleBoard {
  override viewNode = { BtnClose: child<UIObject>(), BtnHelp: child<UIObject>(), title: child<UIText>() };
}
