/*
 * Draws a spirit's large picture, quality sprite, name, level and stars. The row supplies the
 * fixed parts, and LingShiData supplies level and stars, so SetData has to be called again after
 * an upgrade even though the row is the same. It can also tell where a star sits, which lets a
 * parent place an effect on it.
 */
import { Language } from '#config/Language';
import type { LingShiRow } from '#config/tables/growth';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { showSprite } from './LingShiCell';
import { LingShiConfig } from './LingShiConfig';
import { LingShiData } from './LingShiData';
import type { LingShiStars } from './LingShiStars';

/** A spirit in full size, with its name, level and stars. */
export class LingShiPortrait extends BaseItem<LingShiRow> {
  override viewNode = {
    Picture: child<UILoader>(),
    ItemQuaSp: child<UILoader>(),
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    Stars: child<LingShiStars>(),
  };

  override SetData(spirit: LingShiRow): void {
    super.SetData(spirit);
    const { Picture, ItemQuaSp, TxtName, TxtLevel, Stars } = this.viewNode;
    const info = LingShiData.Inst().GetLingShiInfo(spirit.id);
    UH.SetIcon(Picture, spirit.icon, ICON_TYPE.LingShiPicture);
    showSprite(ItemQuaSp, LingShiConfig.ItemQuaSp[spirit.color]);
    UH.SetText(TxtName, spirit.name);
    UH.SetText(TxtLevel, Format(Language.LingShi.LevelShow, info?.level ?? 0));
    Stars.Show(spirit.color, info?.star ?? 0);
  }

  /** Where a star stands, counted from 1. */
  CenterOfStar(star: number): { x: number; y: number } {
    const { Stars } = this.viewNode;
    // Turns a point inside Stars into one inside the portrait: scale first, then shift. With Stars
    // at (100, 200), a scale of 0.5 and a star centre at (30, 10), the result is (115, 205).
    const { x, y } = Stars.CenterOf(star);
    return { x: Stars.x + x * Stars.scaleX, y: Stars.y + y * Stars.scaleY };
  }
}
