/*
 * Shows the player's own standing, the weekly boxes for taking part and the opponents on offer.
 * `InitData` wires the buttons and follows bag and arena info, and both lead to `flush`, which
 * reads everything afresh from `ArenaData` and `RoleData`. The cells send their own requests: a
 * challenge through `ArenaData`, a box through `ArenaCtrl`. The view also affects the ranking: it
 * empties the held rows on opening and asks for them again on closing.
 */
import { Language } from '#config/Language';
import { CommonId } from '#framework/enums/CommonId';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel, tuiSongID } from '#game/host/GameToChannel';
import { RankCtrl } from '#game/rank/RankCtrl';
import { RankData } from '#game/rank/RankData';
import { RoleData } from '#game/role/RoleData';
import { TrialRewardView } from '#game/tower/trial/TrialRewardView';
import { openFeature } from '#game/unlocks/openFeature';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { ownHead } from '#game/widgets/heads';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import { showRank } from '#game/widgets/showRank';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ARENA_OP_TYPE } from './ARENA_OP_TYPE';
import { ArenaCtrl } from './ArenaCtrl';
import { ArenaData, type WeeklyBox } from './ArenaData';
import type { ArenaEqualData } from './ArenaEqualData';
import { ArenaRecordView } from './ArenaRecordView';
import { ArenaRefresh } from './ArenaRefresh';

class ArenaEqual extends BaseItem<ArenaEqualData> {
  override viewNode = {
    Head: child<AvatarCell>(),
    Name: child<UIText>(),
    Rank: child<UIText>(),
    Score: child<UIText>(),
    BaseScore: child<UIText>(),
    BtnChallenge: child<UIButton>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The handler is set once, but the opponent is read at the click, so it follows each later
    // `SetData`.
    this.viewNode.BtnChallenge.onClick(() =>
      ArenaData.Inst().sendChallenge(this.GetData(), ARENA_OP_TYPE.FIGHT),
    );
  }

  override SetData(opponent: ArenaEqualData): void {
    super.SetData(opponent);
    const { Head, Name, Rank, Score, BaseScore } = this.viewNode;
    const { name, score = 0, rank, index, head_pic, headChar } = opponent;
    const { Arena } = Language;
    UH.SetText(Name, name);
    UH.SetText(Score, Arena.score + score);
    // Both 0 and a missing rank count as not ranked, which is why this tests for truth and not for
    // undefined.
    UH.SetText(Rank, rank ? Format(Arena.rank, rank) : Arena.no_rank);
    // The points to be won depend on the opponent's place in the server's list, not on the score.
    // With base scores of 30, 20 and 10, index 1 shows +20; a place without an entry shows +0.
    UH.SetText(BaseScore, `+${ArenaData.Inst().GetBaseScore()[index] ?? 0}`);
    Head.SetData({ headPicId: head_pic, avatarUrl: headChar });
  }
}

/** A weekly box at the end of its stretch of the bar. */
class ArenaRewardCell extends BaseItem<WeeklyBox> {
  override viewNode = {
    Item: child<ItemCell>(),
    Num: child<UIText>(),
    Fetched: child<UIObject>(),
    RedPoint: child<RedPoint>(),
    BtnFetch: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnFetch.onClick(() => {
      const { seq } = this.GetData().cfg;
      const data = ArenaData.Inst();
      // The number of the box is part of the key, so requests for different boxes are told apart.
      // `IsFetched` is passed as a function, so it can be read again after the request has gone
      // out.
      askOnce(
        `ArenaBox${seq}`,
        data.result_info,
        () => data.IsFetched(seq),
        () => ArenaCtrl.Inst().SendArenaReq(ARENA_OP_TYPE.BOX_REWARD, seq),
      );
    });
  }

  override SetData(box: WeeklyBox): void {
    super.SetData(box);
    // The node is renamed because the imported `Item` is needed below to create the reward, and
    // the node's own name would hide it.
    const { Item: cell, Num, Fetched, RedPoint, BtnFetch } = this.viewNode;
    const { cfg, w, flag, is_can_fetch } = box;
    // Only the first item of the box is shown. A box with an empty list passes undefined to the
    // cell.
    const [reward] = cfg.item_list;
    // The width comes with the data and gives the cell the length of its stretch, so the boxes
    // line up with the bar only if the widths are worked out for that bar.
    this.width = w;
    cell.SetData(reward && Item.Create(reward, { is_num: true }));
    UH.SetText(Num, cfg.num);
    Fetched.visible = flag === 1;
    // Red point and fetch button share one condition, so a box that is marked can also be clicked.
    // `flag` only tells whether it has been taken; a box that is neither taken nor ready shows
    // none of the three.
    RedPoint.SetNum(is_can_fetch);
    BtnFetch.visible = is_can_fetch;
  }
}

/** The player's week in the arena, with the boxes for taking part. */
@registView
export class ArenaView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Arena',
    ViewName: 'ArenaView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ArenaRewardCell', ExtendsClass: ArenaRewardCell },
    { ResName: 'ArenaEqual', ExtendsClass: ArenaEqual },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    Head: child<AvatarCell>(),
    Name: child<UIText>(),
    Cap: child<MainCapItem>(),
    Score: child<UIText>(),
    RankIcon: child<UILoader>(),
    RankText: child<UIText>(),
    WeekCount: child<UIText>(),
    WeekBar: child<UIProgressBar>(),
    BoxList: child<UIList>(),
    List: child<UIList>(),
    Ticket: child<UIText>(),
    TicketMax: child<UIObject>(),
    BtnAdd: child<UIButton>(),
    BtnDayReward: child<UIButton>(),
    BtnRecord: child<UIButton>(),
    BtnFlush: child<CommonButtonBuy>(),
  };
  private readonly refresh = new ArenaRefresh((title, isPausing) => {
    const { BtnFlush } = this.viewNode;
    // The price stands in front of the title only while the button can be used: a cost of 50 gives
    // "50" and then the label, with the gold icon beside it. During a pause the title is the
    // countdown alone, without price or icon.
    BtnFlush.SetTitle(isPausing ? title : `${ArenaData.Inst().RefreshEqualCost()} ${title}`);
    BtnFlush.SetIcon(!isPausing, `Item${CommonId.Gold}`);
    BtnFlush.enabled = !isPausing;
    BtnFlush.greyed = isPausing;
  });

  override InitData(): void {
    const { Board, BtnAdd, BtnDayReward, BtnRecord, BtnFlush } = this.viewNode;
    const data = ArenaData.Inst();
    const { Arena, PeakArena } = Language;
    Board.SetData(new BoardData(this, PeakArena.EnterName[0]));
    BtnAdd.onClick(() => openFeature(Mod.Shop.View));
    BtnDayReward.onClick(() => {
      const { day_reward: title, day_reward_tip: tip } = Arena;
      // The reward list is put together at the click, so it reflects the data of that moment and
      // not of the opening.
      ViewManager.Inst().OpenView(TrialRewardView, { title, tip, list_data: data.GetDayRewardList() });
    });
    BtnRecord.onClick(() => ViewManager.Inst().OpenView(ArenaRecordView));
    BtnFlush.onClick(() => this.refresh.buy());
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.AddSmartDataCare(data.result_info, () => this.flush(), 'arena_info');
    this.flush();
    // Sets title, icon and state of the button for the first time, and takes up a pause that is
    // still running from an earlier visit or from the other window that uses the same stored end.
    this.refresh.update();
    // Raising the counter makes an open ranking scroll back to its first row. This goes with the
    // next line, which drops the rows held so far; new ones are asked for in `CloseCallBack`.
    data.rank_sm_info.flush_pos++;
    RankData.Inst().clearRankData(RANK_TYPE.Arena);
    this.AskWhileOpen(() => {
      // Asks only when no arena info is held at all. Info with an empty list of opponents counts
      // as present here.
      if (data.GetArenaMainData() === undefined) ArenaCtrl.Inst().SendArenaReq(ARENA_OP_TYPE.ARENA_OP_INFO);
    });
  }

  /** What a fight has brought shows when the fight does. */
  private flush(): void {
    // When `check` returns true nothing is touched, so the score and boxes do not give away a
    // result early. The callback then runs the method from the start, with the data as it is by
    // that time.
    if (BattleCtrl.Inst().check(this, () => this.flush())) return;
    const { viewNode: nodes } = this;
    const data = ArenaData.Inst();
    const role = RoleData.Inst();
    // Before the arena info has come the week counts as 0, so the bar and its text can be filled
    // at once.
    const progress = data.GetArenaMainData()?.weekBoxProgress ?? 0;
    nodes.Head.SetData(ownHead());
    UH.SetText(nodes.Name, role.GetRoleName());
    nodes.Cap.SetData(role.GetCapability());
    UH.SetText(nodes.Score, Language.Arena.score + data.GetMyScore());
    showRank(nodes.RankIcon, nodes.RankText, data.GetArenaRank());
    UH.SetText(nodes.WeekCount, Language.Arena.tip + progress);
    nodes.WeekBar.max = data.GetWeeklyJoinMaxValue();
    nodes.WeekBar.value = progress;
    nodes.BoxList.SetData(data.GetWeeklyJoinListData());
    nodes.List.SetData(data.GetEquilList());
    UH.SetText(nodes.Ticket, data.GetFightTimes());
    nodes.TicketMax.visible = data.IsChallengeTimeMax();
  }

  override CloseCallBack(): void {
    // The timer has to stop here, as its callback writes to the nodes of this window each second.
    this.refresh.cancel();
    ChannelAgent.Inst().OnMessage(GameToChannel.tuisong, tuiSongID.arena);
    // Fills the ranking again that `InitData` emptied; without it a ranking still open beneath
    // would have no new rows to show until it asked by itself.
    RankCtrl.Inst().SendRankReq(RANK_TYPE.Arena);
    GuideCtrl.Inst().ForceStop();
  }
}
