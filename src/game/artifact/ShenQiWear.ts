/*
 * Fills the wearing page with the featured artifact, the list of all artifacts and the bonuses
 * that their levels give together. Handlers are set once in InitData, while Flush reads the data
 * afresh each time and rebuilds the lists and texts from it. The energy and shard amounts can be
 * refreshed alone, which spares the lists when only the bag has changed.
 */
import { Language } from '#config/Language';
import type { ShenQiActivationAttRow } from '#config/tables/collections';
import { Format } from '#framework/helpers/Format';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { bonusText, collectionBonus, GetShenQiShowWeaponsList, levelText, presentRow } from './artifacts';
import type { ShenQiAttrButton } from './ShenQiAttrButton';
import { ShenQiAttrView } from './ShenQiAttrView';
import { ShenQiData } from './ShenQiData';
import type { ShenQiShowCell } from './ShenQiShowCell';
import { showArtifactName } from './showArtifactName';
import { amountNodes, showAmounts } from './shownAmounts';
import { showWheelCell } from './showWheelCell';

/** What the levels of one quality add. */
export class ShenQiJiaChengItem extends BaseItem<ShenQiActivationAttRow> {
  override viewNode = { TextLevel: child<UIText>(), TextJiaCheng: child<UIText>() };

  override SetData(row: ShenQiActivationAttRow): void {
    const { TextLevel, TextJiaCheng } = this.viewNode;
    const { ShenQiAttr, ShenQiEnter } = Language.ShenQi;
    // For a level_interval of 10, a first bonus of 2 and a step bonus of 50, a total of 7 levels
    // gives 2 * 7 = 14. A total of 23 has two full steps and gives 2 * 9 + 50 * 2 = 118.
    const bonus = collectionBonus(row);
    UH.SetText(TextLevel, Format(ShenQiAttr.QuaLevel1[row.type]!, bonus.total));
    // With no levels at all a fixed text takes the place of a bonus of zero.
    UH.SetText(TextJiaCheng, bonus.total > 0 ? bonusText(bonus) : ShenQiEnter.NoQuaLevel);
  }
}

/** The worn artifact, all others, and what they add together. */
export class ShenQiWear extends BaseItem {
  override viewNode = {
    ...amountNodes(),
    BtnAttr: child<ShenQiAttrButton>(),
    Icon: child<ShenQiShowCell>(),
    TextName: child<UIText>(),
    TextLevel: child<UIText>(),
    TextInfo: child<UIText>(),
    InfoList: child<UIList>(),
    ShowList: child<UIList>(),
  };

  InitData(): void {
    const { BtnAttr, ShowList } = this.viewNode;
    BtnAttr.onClick(() => ViewManager.Inst().OpenView(ShenQiAttrView));
    // Sets the tap handler while there are no rows yet; Flush passes rows alone.
    ShowList.SetData([], showWheelCell);
  }

  Flush(): void {
    const { BtnAttr, Icon, TextName, TextLevel, TextInfo, InfoList, ShowList } = this.viewNode;
    const data = ShenQiData.Inst();
    ShowList.SetData(GetShenQiShowWeaponsList());
    InfoList.SetData(data.GetShenQiAttrShowList());
    BtnAttr.Flush();
    // A negative id becomes 0, so artifact 0 is featured in that case.
    const featured = Math.max(0, data.wearingId);
    const cell = data.CfgShenQiInfoByPram(featured);
    const row = presentRow(featured);
    // The second argument asks for the picture without level, name group or red dot, as this page
    // has fields of its own for them.
    if (cell !== undefined) Icon.SetData(cell, true);
    if (row !== undefined) showArtifactName(TextName, row);
    UH.SetText(TextLevel, levelText(data.GetShenQiInfoById(featured).level));
    UH.SetText(TextInfo, row?.dec);
    this.FlushAmounts();
  }

  /**
   * Draws the shared amounts as they are, so whoever calls this after a bag change has to read the
   * bag first.
   */
  FlushAmounts(): void {
    showAmounts(this.viewNode);
  }
}
