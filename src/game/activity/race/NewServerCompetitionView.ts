/*
 * Shows the races of a new server as tabs, with the places of one race and the player's own row.
 * New end times run OrderRaces, a tap runs choose, and both pass through FlushRaces, which settles
 * the race on show, asks the server for its list if the race has changed, and ends in FlushRanks.
 * A list that arrives runs FlushRanks alone. The player's choice is kept in
 * NewServerCompetitionData, so it outlives the view.
 */
import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { lookAtRole } from '#game/role/other/lookAtRole';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { Currency } from '#game/widgets/Currency';
import { hasMedal, showRank } from '#game/widgets/showRank';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { NewServerCompetitionCtrl } from './NewServerCompetitionCtrl';
import { NewServerCompetitionData, type RaceBand, type RaceRank } from './NewServerCompetitionData';
import { arenaRace } from './raceRankings';

const trophyEffect = 4164109;
/** Behind the medals of the first three. */
const medalEffects = [4164105, 4164106, 4164107];

class NewServerCompetitionTypeItem extends BaseItemGB<RaceBand> {
  override viewNode = { NameShow: child<UIText>(), LockShow: child<UIObject>() };

  override SetData(race: RaceBand): void {
    super.SetData(race);
    // A race whose end the server has not told counts as not started, so its tab stays locked
    // until the end times arrive.
    const isStarted = NewServerCompetitionData.Inst().IsStarted(race);
    UH.SetText(this.viewNode.NameShow, Language.NewServerCompetition.RankNames[race.rank_type] ?? '');
    this.viewNode.LockShow.visible = !isStarted;
    this.greyed = !isStarted;
  }
}

/**
 * One row for a place, used both in the long list and for the player's own place, since both come
 * as a RaceRank.
 */
class NewServerCompetitionRankItem extends BaseItem<RaceRank> {
  override viewNode = {
    RankImg: child<UILoader>(),
    RankTxt: child<UIText>(),
    UIEffectShow: child<UIEffectShow>(),
    Head: child<AvatarCell>(),
    NameShow: child<UIText>(),
    BgCap: child<UIObject>(),
    ValShow: child<UIRichText>(),
    EmptyShow: child<UIObject>(),
    RewardList: child<UIList>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The place is read at the moment of the tap, because SetData may have put another one into
    // the row since it was built. A free place has no player to look at.
    this.viewNode.Head.onClick(() => {
      const { player, value } = this.GetData();
      if (player !== undefined) lookAtRole(player.roleId, undefined, value);
    });
  }

  override SetData(row: RaceRank): void {
    super.SetData(row);
    const { RankImg, RankTxt, UIEffectShow, Head, NameShow, BgCap, ValShow, EmptyShow, RewardList } =
      this.viewNode;
    const { rank, player, band } = row;
    showRank(RankImg, RankTxt, rank);
    // Stops the effect of the place that the row showed before; a row that moves from place 3 to
    // place 4 would otherwise keep its medal effect.
    UIEffectShow.StopAllEff();
    // Places count from 1 and the array from 0, so place 3 plays 4164107.
    if (hasMedal(rank)) UIEffectShow.PlayEff(medalEffects[rank - 1]!);
    Head.visible = player !== undefined;
    EmptyShow.visible = player === undefined;
    if (player !== undefined) Head.SetData(player);
    UH.SetText(NameShow, player?.name ?? '');
    const value = this.valueText(row);
    UH.SetText(ValShow, value);
    BgCap.visible = value !== '';
    RewardList.SetData(Item.DefaultCreateListItem(band?.reward_item ?? [], { is_num: true, is_click: true }));
  }

  /** What was reached, or what a free place asks for. */
  private valueText({ race, rank, value, player, band }: RaceRank): string {
    const { RankVal, RankEmptyVal } = Language.NewServerCompetition;
    const needed = band?.parameter_3 ?? 0;
    // In the arena race the place itself goes into the text: place 2 gives 2. In another race a
    // value of 31 gives 31.
    if (player !== undefined) return Format(RankVal[race]!, race === arenaRace ? rank : value);
    // A place that asks for nothing, or that lies in no band, gets no text, and SetData then hides
    // BgCap. This holds for the arena race too.
    if (needed === 0) return '';
    return Format(RankEmptyVal[race]!, race === arenaRace ? rank : needed);
  }
}

/** The races of a new server, with the places in the chosen one. */
@registView
export class NewServerCompetitionView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'MoreServerNewServerCompetition',
    ViewName: 'NewServerCompetitionView',
    LayerType: ViewLayer.Buttom,
  };
  protected override extendsCfg = [
    { ResName: 'NewServerCompetitionTypeItem', ExtendsClass: NewServerCompetitionTypeItem },
    { ResName: 'NewServerCompetitionRankItem', ExtendsClass: NewServerCompetitionRankItem },
    { ResName: 'NewServerCompetitionMyItem', ExtendsClass: NewServerCompetitionRankItem },
  ];
  protected override viewNode = {
    BtnReturn: child<UIObject>(),
    Currency1: child<Currency>(),
    Currency2: child<Currency>(),
    TypeList: child<UIList>(),
    RankList: child<UIList>(),
    RankMe: child<NewServerCompetitionRankItem>(),
    TimeShow: child<TimeMeter>(),
    UIEffectShow: child<UIEffectShow>(),
  };
  /**
   * The race on show; undefined if none has begun, or to make the next FlushRaces ask for the list
   * again. It is compared by identity, which works because GetRaces hands out the configuration
   * rows themselves and not copies.
   */
  private shown: RaceBand | undefined;

  override InitData(): void {
    const { BtnReturn, Currency1, Currency2, TypeList, RankList, TimeShow, UIEffectShow } = this.viewNode;
    const { ResultData } = NewServerCompetitionData.Inst();
    // Must come before the OrderRaces below, which then takes its race as new and asks for the
    // list.
    this.shown = undefined;
    BtnReturn.onClick(this.closeView, this);
    Currency1.SetCurrencyId(CommonId.Diamond);
    Currency2.SetCurrencyId(CommonId.Gold);
    UIEffectShow.PlayEff(trophyEffect);
    // The places run into the hundred thousands: each is looked up when its row comes into view.
    RankList.renderer = (index: number, row: NewServerCompetitionRankItem) =>
      row.SetData(NewServerCompetitionData.Inst().GetRank(this.shown!.rank_type, index + 1));
    // Only the tap handler is set here; FlushRaces supplies the races.
    TypeList.SetData(null, (item: NewServerCompetitionTypeItem) => this.choose(item.GetData()), -1);
    TimeShow.SetCallBack(() => {
      // Asks for the final places.
      this.shown = undefined;
      // With `shown` cleared, FlushRaces sends the request even though the same race stays chosen.
      this.OrderRaces();
    });
    // New end times can change the state and order of the races, so the tabs are listed again; a
    // new list of places only needs the rows redrawn.
    this.AddSmartDataCare(ResultData, () => this.OrderRaces(), 'GlobalInfo');
    this.AddSmartDataCare(ResultData, () => this.FlushRanks(), 'FlushRank');
    this.OrderRaces();
  }

  private choose(race: RaceBand): void {
    const data = NewServerCompetitionData.Inst();
    if (data.IsStarted(race)) data.rankTypeSel = race.rank_type;
    else {
      // Part of a day counts as a whole one: a race that begins in 20 hours gives 1.
      const days = data.GetDaysToBegin(race);
      const { OpenDay } = Language.NewServerCompetition;
      if (days !== undefined) PublicPopupCtrl.Inst().Center(Format(OpenDay, days));
    }
    // Runs for a locked race too, so that the selected tab goes back to the race on show if the
    // tap has moved it.
    this.FlushRaces();
  }

  /** A race that is over has moved to the end of the strip, and takes its tab with it. */
  private OrderRaces(): void {
    const { TypeList } = this.viewNode;
    this.FlushRaces();
    // The index is read after FlushRaces, which has just set it for the new order.
    TypeList.scrollToView(TypeList.selectedIndex);
  }

  /** Lists the races as they stand now, and shows the one that the player has chosen or else the first that has begun. */
  private FlushRaces(): void {
    const { TypeList, RankList } = this.viewNode;
    const data = NewServerCompetitionData.Inst();
    const races = data.GetRaces();
    const started = races.filter((race) => data.IsStarted(race));
    // GetRaces puts running races before those that are over, so without a valid choice a running
    // race is shown if there is one, and otherwise one that has ended.
    const race = started.find(({ rank_type }) => rank_type === data.rankTypeSel) ?? started[0];
    TypeList.SetData(races);
    TypeList.selectedIndex = race === undefined ? -1 : races.indexOf(race);
    // Only a change of race sends a request and scrolls to the top; a refresh of the same race
    // leaves the list where the player has scrolled it. The answer leads to FlushRanks and not
    // back here, so it causes no further request.
    if (race !== undefined && race !== this.shown) {
      // Keeps a race taken by default as the choice, so that a later change of order does not
      // switch to another one.
      data.rankTypeSel = race.rank_type;
      NewServerCompetitionCtrl.Inst().SendRankReq(race.rank_type);
      RankList.scrollToView(0);
    }
    // Set before FlushRanks, which reads it, as does the renderer of the rows.
    this.shown = race;
    this.FlushRanks();
  }

  private FlushRanks(): void {
    const { RankList, RankMe, TimeShow } = this.viewNode;
    const { shown } = this;
    const data = NewServerCompetitionData.Inst();
    // The renderer reads `shown` without a check, so the list must have no rows while there is
    // none.
    RankList.numItems = shown === undefined ? 0 : data.GetLastRank(shown.rank_type);
    RankMe.visible = shown !== undefined;
    TimeShow.visible = shown !== undefined;
    if (shown === undefined) return;
    RankMe.SetData(data.GetOwnRank(shown.rank_type));
    const { TimeShow: timeText, ActEnd } = Language.NewServerCompetition;
    const end = data.GetEndTime(shown.rank_type);
    // While the end lies ahead the meter counts down to it; afterwards there is nothing to count,
    // and a fixed text stands there.
    if (end > gameClock.server) TimeShow.StampTime(end, TimeFormatType.TYPE_TIME_3, timeText);
    else TimeShow.SetTime(ActEnd);
  }
}
