/*
 * Shows the arena ranking: the first three on a podium, the rest in a list, and the player's own
 * row apart. `InitData` empties the held ranking, follows its changes and then asks for it; each
 * change runs `flushRank`, which shares the rows out. The red points take a separate path, from
 * bag and arena info to `flushRed`. `CurRankType` and the guide anchor are set on opening and must
 * be taken back in `CloseCallBack`.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { RankCtrl } from '#game/rank/RankCtrl';
import { RankData, type RankRow } from '#game/rank/RankData';
import { lookAtRanked } from '#game/role/other/lookAtRanked';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { headOf } from '#game/widgets/heads';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import { showRank } from '#game/widgets/showRank';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ArenaData } from './ArenaData';
import { ArenaNewView } from './ArenaNewView';
import { ArenaView } from './ArenaView';
import { ArenaRewardKind, PeakArenaRewardView } from './PeakArenaRewardView';
import { type PodiumPlace, TopThreeItem } from './TopThreeItem';

const challengeAnchor = 'BtnEqual';

/**
 * Serves both the rows of the list and the player's own row, which are two resources with the same
 * node names. A change to the nodes has to fit both.
 */
class AreanRankItem extends BaseItem<RankRow> {
  override viewNode = {
    RankImg: child<UILoader>(),
    RankTxt: child<UIText>(),
    NameShow: child<UIText>(),
    LevelShow: child<UIText>(),
    LayerShow: child<UIText>(),
    Head: child<AvatarCell>(),
    Cap: child<MainCapItem>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Head.onClick(() => {
      // A cell without data falls back to an empty object, so a click on it finds no `roleinfo`
      // and does nothing, like a click on a row that lacks one.
      const { roleinfo, value } = this._data?.info ?? {};
      if (roleinfo != null) lookAtRanked(roleinfo.roleId, Number(value));
    });
  }

  override SetData(row: RankRow): void {
    super.SetData(row);
    const { RankImg, RankTxt, NameShow, LevelShow, LayerShow, Head, Cap } = this.viewNode;
    const { roleinfo, value } = row.info;
    showRank(RankImg, RankTxt, row.rank);
    UH.SetText(NameShow, row.name);
    UH.SetText(LevelShow, `Lv.${roleinfo?.level ?? 0}`);
    // The row brings its own text pattern in `value_show`; the value fills it as a plain number.
    UH.SetText(LayerShow, Format(row.value_show, Number(value)));
    Head.SetData(headOf(roleinfo));
    Cap.SetData(Number(roleinfo?.cap ?? 0));
  }
}

/**
 * Turns a ranking row into the shape the podium takes. A row without `roleinfo` still gets a
 * place: name and value come from the row, with role id 0, head 1 and power 0.
 */
function placeOf({ info, name }: RankRow): PodiumPlace {
  const { roleId = 0, headPicId = 1, headChar, cap = 0 } = info.roleinfo ?? {};
  return {
    roleId,
    name,
    value: Number(info.value),
    headPicId,
    headChar: DataHelper.BytesToString(headChar),
    cap: Number(cap),
  };
}

/** The ranking of the arena, from which the player goes on to the opponents and the rewards. */
@registView
export class ArenaRankView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ArenaRank',
    ViewName: 'ArenaRankView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ArenaMyRankItem', ExtendsClass: AreanRankItem },
    { ResName: 'ArenaRankItem', ExtendsClass: AreanRankItem },
    { PkgName: 'CommonItem', ResName: 'TopThreeItem', ExtendsClass: TopThreeItem },
  ];
  protected override viewNode = {
    BtnDesc: child<CommonButtonBuy>(),
    List: child<UIList>(),
    MyRankItem: child<AreanRankItem>(),
    BtnChallenge: child<CommonButtonBuy>(),
    BtnWeekRankReward: child<UIButton>(),
    BtnReturn: child<UIButton>(),
    EmptyObj: child<UIObject>(),
    SaiQuLable: child<UIText>(),
    TopThree: child<UIObject>(),
    RankItem0: child<TopThreeItem>(),
    RankItem1: child<TopThreeItem>(),
    RankItem2: child<TopThreeItem>(),
  };

  override InitData(): void {
    const { BtnDesc, List, BtnChallenge, BtnWeekRankReward, BtnReturn, SaiQuLable } = this.viewNode;
    const rank = RankData.Inst();
    rank.CurRankType = RANK_TYPE.Arena;
    // An answer that came after the last visit is out of date.
    rank.clearRankData(RANK_TYPE.Arena);
    // Reaching the end of the list sends the same request as on opening; the view passes no page
    // or offset, so it keeps no count of what has been loaded.
    List.on(UIEvent.ScrollEnd, () => RankCtrl.Inst().SendRankReq(RANK_TYPE.Arena));
    BtnDesc.onClick(() => ViewManager.Inst().OpenView(ArenaView));
    BtnChallenge.onClick(() => ViewManager.Inst().OpenView(ArenaNewView));
    BtnWeekRankReward.onClick(() =>
      ViewManager.Inst().OpenView(PeakArenaRewardView, { viewType: ArenaRewardKind.Arena }),
    );
    BtnReturn.onClick(this.closeView, this);
    this.AddSmartDataCare(rank.result_info, () => this.flushRank(), 'is_change');
    // `flush_pos` is a counter and its value means nothing: `ArenaView` raises it when it opens,
    // and the change alone sends this list back to its first row.
    this.AddSmartDataCare(
      ArenaData.Inst().rank_sm_info,
      () => List.scrollToView(0, false, true),
      'flush_pos',
    );
    // Both red points depend on these two sources: tickets lie in the bag, and the arena info
    // changes with the player's progress.
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushRed(), 'OtherChange');
    this.AddSmartDataCare(ArenaData.Inst().result_info, () => this.flushRed(), 'arena_info');
    this.flushRed();
    SaiQuLable.visible = true;
    // Comes after the clearing and the subscription above, so that the answer lands in an emptied
    // ranking and its change is noticed.
    this.AskWhileOpen(() => RankCtrl.Inst().SendRankReq(RANK_TYPE.Arena));
    hooks.guideAnchor(challengeAnchor, BtnChallenge);
  }

  private flushRed(): void {
    const data = ArenaData.Inst();
    // The challenge button is marked while at least one fight can be paid for, whereas the other
    // button follows the arena's own red count.
    this.viewNode.BtnChallenge.ShowRedPoint(data.GetFightTimes() > 0);
    this.viewNode.BtnDesc.ShowRedPoint(data.GetRed() > 0);
  }

  private flushRank(): void {
    const { List, MyRankItem, EmptyObj, SaiQuLable, TopThree, RankItem0, RankItem1, RankItem2 } =
      this.viewNode;
    const { list, own } = RankData.Inst().GetRankList(RANK_TYPE.Arena);
    const podium = [RankItem0, RankItem1, RankItem2];
    // A place that nobody holds gets undefined: with two ranked players the third item receives no
    // data, and `placeOf` is not called for it.
    for (const [index, place] of podium.entries()) place.SetData(list[index] && placeOf(list[index]));
    // The list goes on where the podium ends. Of 10 rows, 0 to 2 stand on the podium and the other
    // 7 go here, so index 0 of the list is the fourth row.
    List.SetData(list.slice(podium.length));
    // Judged by the whole ranking and not by what is left for the list: with exactly 3 rows the
    // list is visible but has no rows, and the empty notice stays hidden.
    EmptyObj.visible = list.length === 0;
    List.visible = list.length > 0;
    TopThree.visible = list.length > 0;
    MyRankItem.visible = own !== undefined;
    // Filled only when there is an own row, because the cell reads `row.info` at once and would
    // fail on undefined.
    if (own !== undefined) MyRankItem.SetData(own);
    UH.SetText(SaiQuLable, Format(Language.Arena.SaiQu, RankData.Inst().GetWarZone()));
  }

  override CloseCallBack(): void {
    const rank = RankData.Inst();
    // Takes back what `InitData` set: no ranking is current any more, the held rows are dropped
    // and the anchor is released. A running guide is stopped last, as the button it may point to
    // goes with the window.
    rank.CurRankType = undefined;
    rank.clearRankData(RANK_TYPE.Arena);
    hooks.guideAnchor(challengeAnchor, null);
    GuideCtrl.Inst().ForceStop();
  }
}
