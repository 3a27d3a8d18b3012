import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { BaseItem } from '../BaseItem';
import { child } from '../nodes';
import { CommonBoard2 } from './CommonBoard2';
import { ExtraLayer } from './ExtraLayer';

/** Tells a badge which core it shows. */
export interface CoreMark {
  core_mark: number;
}

/** The frame of features that a core strengthens: its badge shows the core's level and leads to its window. */
export class CommonBoardCC extends CommonBoard2 {
  override viewNode = {
    BtnClose: child<UIObject>(),
    BtnHelp: child<UIObject>(),
    title: child<UIText>(),
    icon: child<UILoader>(),
    cc_bgshow: child<BaseItem<CoreMark>>(),
    cc_nameshow: child<BaseItem<CoreMark>>(),
    cc_descshow: child<BaseItem<CoreMark>>(),
  };
  protected override readonly extra = new ExtraLayer(this, 2);

  /** Shows the small badge of a core in place of the large one and its name. */
  SetCoreMark(core_mark: number): void {
    const { cc_bgshow, cc_nameshow, cc_descshow } = this.viewNode;
    cc_bgshow.visible = false;
    cc_nameshow.visible = false;
    cc_descshow.visible = true;
    for (const badge of [cc_bgshow, cc_nameshow, cc_descshow]) badge.SetData({ core_mark });
  }
}
