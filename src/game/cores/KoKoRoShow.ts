/*
 * Draws one core from the mark_type given to SetData: card sprite and name are looked up by that
 * type, while the level picture comes from CoreCrisisData. The level can be redrawn alone through
 * flushData, which reads the type back from the stored item data, so SetData has to run first. Two
 * switches show or hide the name and the level node.
 */
import { Language } from '#config/Language';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { CoreCrisisData } from './CoreCrisisData';
import { CoreCardSpCfg, type CoreCrisisType } from './CoreCrisisType';

/** A core's card with its name and level. */
export class KoKoRoShow extends BaseItem<{ mark_type: CoreCrisisType }> {
  override viewNode = {
    CoreShow: child<UILoader>(),
    CoreName: child<UIText>(),
    NumShow: child<UILoader>(),
    LevelShow: child<UIObject>(),
  };

  override SetData(data: { mark_type: CoreCrisisType }): void {
    super.SetData(data);
    const { CoreShow, CoreName } = this.viewNode;
    UH.SpriteName(CoreShow, 'CoreCrisisCard', CoreCardSpCfg[data.mark_type]);
    UH.SetText(CoreName, Language.CoreCrisis.CoreName[data.mark_type]);
    this.flushData();
  }

  flushData(): void {
    // Asked anew on each call, so a raised level shows without another SetData; level 3 picks the
    // sprite pet_lv_3.
    const level = CoreCrisisData.Inst().GetCoreLevel(this.GetData().mark_type);
    UH.SpriteName(this.viewNode.NumShow, 'CommonFont', `pet_lv_${level}`);
  }

  SetShowName(isShown: boolean): void {
    this.viewNode.CoreName.visible = isShown;
  }

  SetShowLevel(isShown: boolean): void {
    this.viewNode.LevelShow.visible = isShown;
  }
}
