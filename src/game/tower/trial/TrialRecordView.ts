/*
 * Shows the player's best floor and rank in this season, with a button that leads to the whole
 * ranking. Flush reads the floor from TrialData and the rank from RankData; it runs at opening and
 * again when the ranking results change. The view sends no request for the ranking itself. The
 * wording of the rank is a separate exported function, so it can be had without this window.
 */
import { Language } from '#config/Language';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { RankData } from '#game/rank/RankData';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { TrialData } from './TrialData';
import { TrialRankView } from './TrialRankView';

/** The player's place in this season's ranking, in words. */
export function seasonRankText(): string {
  const rank = RankData.Inst().GetMyRank(RANK_TYPE.TRIAL);
  const { RecordRankShow, RecordRankShowNone } = Language.Trial.TrialTower;
  // A rank of 0 or less means no place: 3 is filled into RecordRankShow, while 0 gives
  // RecordRankShowNone.
  return rank > 0 ? Format(RecordRankShow, rank) : RecordRankShowNone;
}

/** How far the player has come in this season. */
@registView
export class TrialRecordView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TrialRecord',
    ViewName: 'TrialRecordView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    LayerShow: child<UIText>(),
    RankShow: child<UIText>(),
    BtnView: child<UIObject>(),
  };

  override InitData(): void {
    const { Board, BtnView } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnView.onClick(() => ViewManager.Inst().OpenView(TrialRankView, RANK_TYPE.TRIAL));
    this.AddSmartDataCare(RankData.Inst().result_info, () => this.Flush());
    this.Flush();
  }

  private Flush(): void {
    const { LayerShow, RankShow } = this.viewNode;
    // The record is bestLeve and not passLevel, which decides the floor to fight next.
    const { bestLeve } = TrialData.Inst().ResultData.TrialInfo;
    UH.SetText(LayerShow, Format(Language.Trial.TrialTower.RecordLayerShow, bestLeve));
    UH.SetText(RankShow, seasonRankText());
  }
}
