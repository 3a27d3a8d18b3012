import { Language } from '#config/Language';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { RankCtrl } from '#game/rank/RankCtrl';
import { RankData } from '#game/rank/RankData';
import { lookAtRanked } from '#game/role/other/lookAtRanked';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import { showRank } from '#game/widgets/showRank';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { openHelp } from '#ui/frames/openHelp';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { PeakArenaData, type PeakRankRow } from './PeakArenaData';
import { PeakArenaRewardView } from './PeakArenaRewardView';
import { PeakArenaView, peakHelp } from './PeakArenaView';
import { TopThreeItem } from './TopThreeItem';

const challengeAnchor = 'PeakArenaRankBtnChallenge';

class PeakArenaRankCell extends BaseItem<PeakRankRow> {
  override viewNode = {
    RoleAvatar: child<AvatarCell>(),
    Name: child<UIText>(),
    Level: child<UIText>(),
    Point: child<UIText>(),
    Server: child<UIText>(),
    RankIcon: child<UILoader>(),
    RankText: child<UIText>(),
    RankTxt: child<UIObject>(),
    Cap: child<MainCapItem>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.RoleAvatar.onClick(() => {
      if (this._data !== undefined) lookAtRanked(this._data.roleId, this._data.value);
    });
  }

  override SetData(row: PeakRankRow): void {
    super.SetData(row);
    const { RoleAvatar, Name, Level, Point, Server, RankIcon, RankText, RankTxt, Cap } = this.viewNode;
    const { headPicId, headChar, level, value, rank, is_top } = row;
    const { PeakArena, Arena } = Language;
    RoleAvatar.SetData({ headPicId, avatarUrl: headChar, level });
    UH.SetText(Name, row.name);
    UH.SetText(Level, PeakArena.LevelShow + level);
    UH.SetText(Point, value === 0 ? Arena.no_rank : PeakArena.score_desc + row.point);
    UH.SetText(Server, row.server);
    Cap.SetData(row.cap);
    showRank(RankIcon, RankText, rank);
    RankTxt.visible = !is_top;
  }
}

/** The ranking across servers, from which the player goes on to the opponents and the rewards. */
@registView
export class PeakArenaRankView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PeakArenaRank',
    ViewName: 'PeakArenaRankView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'PeakArenaRankCell', ExtendsClass: PeakArenaRankCell },
    { ResName: 'PeakArenaMyRank', ExtendsClass: PeakArenaRankCell },
    { PkgName: 'CommonItem', ResName: 'TopThreeItem', ExtendsClass: TopThreeItem },
  ];
  protected override viewNode = {
    List: child<UIList>(),
    BtnTips: child<UIButton>(),
    MyRank: child<PeakArenaRankCell>(),
    RankReward: child<UIButton>(),
    BtnChallenge: child<UIButton>(),
    BtnReturn: child<UIButton>(),
    RedPoint: child<RedPoint>(),
    RankItem0: child<TopThreeItem>(),
    RankItem1: child<TopThreeItem>(),
    RankItem2: child<TopThreeItem>(),
    SaiQuLable: child<UIText>(),
  };

  override InitData(): void {
    const { List, BtnTips, RankReward, BtnChallenge, BtnReturn } = this.viewNode;
    const rank = RankData.Inst();
    rank.CurRankType = RANK_TYPE.CrossArena;
    // An answer that came after the last visit is out of date.
    rank.clearRankData(RANK_TYPE.CrossArena);
    List.on(UIEvent.ScrollEnd, () => RankCtrl.Inst().SendRankReq(RANK_TYPE.CrossArena));
    BtnTips.onClick(() => openHelp(peakHelp));
    RankReward.onClick(() => ViewManager.Inst().OpenView(PeakArenaRewardView));
    BtnChallenge.onClick(() => ViewManager.Inst().OpenView(PeakArenaView));
    BtnReturn.onClick(this.closeView, this);
    this.AddSmartDataCare(rank.result_info, () => this.flushRank(), 'is_change');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushRed(), 'OtherChange');
    this.AskWhileOpen(() => RankCtrl.Inst().SendRankReq(RANK_TYPE.CrossArena));
    hooks.guideAnchor(challengeAnchor, BtnChallenge);
    this.flushRank();
    this.flushRed();
  }

  private flushRed(): void {
    this.viewNode.RedPoint.SetNum(PeakArenaData.Inst().GetTicketNum() > 0);
  }

  private flushRank(): void {
    const { List, MyRank, RankItem0, RankItem1, RankItem2, SaiQuLable } = this.viewNode;
    const { list, my_info } = PeakArenaData.Inst().GetRankDetail();
    if (my_info === undefined) return;
    const podium = [RankItem0, RankItem1, RankItem2];
    for (const [index, place] of podium.entries()) place.SetData(list[index]);
    List.SetData(list.slice(podium.length));
    MyRank.SetData(my_info);
    UH.SetText(SaiQuLable, Format(Language.Arena.SaiQu, RankData.Inst().GetWarZone()));
  }

  override CloseCallBack(): void {
    hooks.guideAnchor(challengeAnchor, null);
    const rank = RankData.Inst();
    rank.CurRankType = undefined;
    rank.clearRankData(RANK_TYPE.CrossArena);
  }
}
