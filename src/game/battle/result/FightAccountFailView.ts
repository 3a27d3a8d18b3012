/*
 * Lists hints for getting stronger after a lost fight, with a button on the hints that lead to a
 * feature. ResultView starts the window with the Lost effect, and showResult hands the rows from
 * BattleData to the list, whose cells draw themselves. A click opens the feature and closes this
 * window.
 */
import type { DundriesLoseRow } from '#config/tables/role';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { openFeature } from '#game/unlocks/openFeature';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { BattleData } from '../BattleData';
import { ResultEffect, type ResultParam, ResultView } from './ResultView';

/** One way to get stronger, with the button that leads there. */
class FightAccountFailCell extends BaseItem<DundriesLoseRow> {
  override viewNode = { TxtName: child<UIText>(), BtnGoTo: child<UIObject>(), Icon: child<UILoader>() };

  override onConstruct(): void {
    super.onConstruct();
    // The handler is bound at construction and not in SetData, so a cell that is given another row
    // does not gain a second one; it reads the current row through GetData when clicked.
    this.viewNode.BtnGoTo.onClick(this.OnClickGoTo, this);
  }

  override SetData(row: DundriesLoseRow): void {
    super.SetData(row);
    const { TxtName, BtnGoTo, Icon } = this.viewNode;
    UH.SetText(TxtName, row.show_txt);
    UH.SetIcon(Icon, row.show_icon, ICON_TYPE.Enter);
    // A mod_key of 0 means the hint leads nowhere, so it keeps its text and icon but has no
    // button.
    BtnGoTo.visible = row.mod_key !== 0;
  }

  private OnClickGoTo(): void {
    openFeature(this.GetData().mod_key);
    ViewManager.Inst().CloseView(FightAccountFailView);
  }
}

/** A defeat, and what may help against the next one. */
@registView
export class FightAccountFailView extends ResultView {
  protected override readonly effect = ResultEffect.Lost;
  /**
   * ResName ties the list's cell component to the class above; without it the rows would not reach
   * FightAccountFailCell.SetData.
   */
  protected override extendsCfg = [{ ResName: 'FightAccountFailCell', ExtendsClass: FightAccountFailCell }];
  protected override viewNode = { EffectShow: child<UIEffectShow>(), List: child<UIList>() };

  protected override showResult({ rep }: ResultParam): void {
    this.viewNode.List.SetData(BattleData.Inst().GetLoseList());
    this.leaveFirstStage(rep);
  }
}
