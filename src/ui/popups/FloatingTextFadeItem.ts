import type { UILoader } from '#platform/ui/UILoader';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItem } from '../BaseItem';
import { child } from '../nodes';
import { UH } from '../UH';
import type { ToldText } from './FloatingTextDate';

/** A text wider than this gets several lines. */
const mostWidth = 640;

/** One line of the floating texts; its transition "t0" lets it come and go. */
export class FloatingTextFadeItem extends BaseItem<ToldText> {
  override viewNode = { title: child<UIRichText>(), arrow: child<UILoader>() };

  override SetData(data: ToldText): void {
    super.SetData(data);
    const { title, arrow } = this.viewNode;
    title.autosize = 'both';
    UH.SetText(title, data.desc);
    if (title.width > mostWidth) {
      title.autosize = 'height';
      title.width = mostWidth;
    }
    arrow.visible = data.arrow !== undefined;
    if (data.arrow !== undefined)
      UH.SpriteName(arrow, 'CommonAtlas', data.arrow > 0 ? 'JianTouLv' : 'JianTouHong2');
    // Its size counts at once: the other lines make room for it.
    this.arrangement?.settle();
  }
}
