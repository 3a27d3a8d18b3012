import type { UILoader } from '#platform/ui/UILoader';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItem } from '../BaseItem';
import { child } from '../nodes';
import { UH } from '../UH';
import type { FloatText } from './FloatingTextDate';

/** One line of the floating texts; its transition "t0" lets it come and go. */
export class FloatingTextFadeItem extends BaseItem<FloatText> {
  override viewNode = { title: child<UIRichText>(), arrow: child<UILoader>() };

  override SetData(data: FloatText): void {
    super.SetData(data);
    const { title, arrow } = this.viewNode;
    UH.SetText(title, data.desc);
    arrow.visible = data.arrow !== undefined;
    if (data.arrow !== undefined)
      UH.SpriteName(arrow, 'CommonAtlas', data.arrow > 0 ? 'JianTouLv' : 'JianTouHong2');
    // Its size counts at once: the other lines make room for it.
    this.arrangement?.settle();
  }
}
