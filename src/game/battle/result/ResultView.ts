import type { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { BattleCtrl } from '../BattleCtrl';
import { ENUM_BATTLE } from '../ENUM_BATTLE';
import type { BattleReportData } from '../report/BattleReportData';
import { AdventureData } from '../stages/AdventureData';
import { AdventureView } from '../stages/AdventureView';
import { showSoon } from '../view/showSoon';

/** What the replay opens a result window with. */
export interface ResultParam {
  rep: BattleReportData;
  reward_data: readonly CfgItem[];
}

export enum ResultEffect {
  Won = 4164051,
  Lost = 4164052,
}

/** Above what the cell shows. */
const rewardEffect = -4164000;

/** The base of the windows that end a fight: closing them leads the player back to where they came from. */
export abstract class ResultView extends BaseView<ResultParam> {
  protected abstract override viewNode: {
    EffectShow: UIEffectShow;
    TxtReward?: UIObject;
    ListReward?: UIList;
  };
  protected readonly effect: ResultEffect = ResultEffect.Won;

  protected override viewRegcfg = {
    UIPackName: 'CommonAccount',
    ViewName: this.constructor.name,
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };

  override InitData(param: ResultParam): void {
    this.viewNode.EffectShow.PlayEff(this.effect);
    this.showResult(param);
  }

  protected abstract showResult(param: ResultParam): void;

  /** Not every fight brings something. */
  protected showRewards({ reward_data }: ResultParam): void {
    const { TxtReward, ListReward } = this.viewNode;
    TxtReward!.visible = reward_data.length > 0;
    ListReward!.SetData(Item.DefaultCreateListItem(reward_data, { is_num: true, eff: rewardEffect }));
    showSoon(this.handleCollector, ListReward!);
  }

  /** After the very first fight the player goes on at the main screen. */
  protected leaveFirstStage({ type }: BattleReportData): void {
    const isFirst = type === ENUM_BATTLE.HERO_BATTLE_TYPE_MAIN_FB && AdventureData.Inst().is_close_view;
    if (isFirst) ViewManager.Inst().CloseView(AdventureView);
  }

  override CloseCallBack(): void {
    BattleCtrl.Inst().end();
  }
}
