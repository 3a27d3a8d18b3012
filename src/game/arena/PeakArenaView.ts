import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { BagData } from '#game/bag/BagData';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { RankCtrl } from '#game/rank/RankCtrl';
import { lookAtRole } from '#game/role/other/lookAtRole';
import { OTHER_ROLE_REQ_TYPE } from '#game/role/other/OTHER_ROLE_REQ_TYPE';
import { openFeature } from '#game/unlocks/openFeature';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askChange, isUnanswered } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { Countdown } from './Countdown';
import { CROSS_AREN_OP_TYPE } from './CROSS_AREN_OP_TYPE';
import { PeakArenaCtrl } from './PeakArenaCtrl';
import { PeakArenaData, type PeakOpponent, protection, timeLeft } from './PeakArenaData';
import { PeakArenaRecordView } from './PeakArenaRecordView';
import { fightForTicket } from './peakFights';

export const peakHelp = 25;
const peakRefresh = 'peak arena refresh';

class PeakMainCell extends BaseItem<PeakOpponent> {
  override viewNode = {
    RoleAvatar: child<AvatarCell>(),
    Name: child<UIText>(),
    Point: child<UIText>(),
    Server: child<UIText>(),
    BtnChange: child<CommonButtonBuy>(),
    RedPoint: child<RedPoint>(),
    Cap: child<MainCapItem>(),
  };
  private readonly countdown = new Countdown((time) => this.viewNode.BtnChange.SetTitle(time));

  override onConstruct(): void {
    super.onConstruct();
    const { BtnChange, RoleAvatar } = this.viewNode;
    BtnChange.onClick(this.onClickChange, this);
    RoleAvatar.onClick(() => {
      const { point, role_info } = this.GetData();
      lookAtRole(role_info.roleId, OTHER_ROLE_REQ_TYPE.CrossArena, point);
    });
  }

  override SetData(opponent: PeakOpponent): void {
    super.SetData(opponent);
    const { RoleAvatar, Name, Point, Server, BtnChange, RedPoint, Cap } = this.viewNode;
    const { name, level, point, server, challenged, headPicId, headChar, cap, last_time } = opponent;
    UH.SetText(Name, name);
    UH.SetText(Point, Format(Language.PeakArena.NeoPointShow, point));
    UH.SetText(Server, server);
    Cap.SetData(cap);
    RoleAvatar.SetData({ headPicId, avatarUrl: headChar, level });
    const left = timeLeft(last_time, protection);
    const isOpen = !challenged && left === 0;
    BtnChange.greyed = !isOpen;
    RedPoint.SetNum(isOpen && PeakArenaData.Inst().GetTicketNum() > 0);
    this.countdown.cancel();
    if (left > 0) this.countdown.start(left, () => this.endProtection());
    else BtnChange.SetTitle(Language.PeakArena.ChallengeBtn);
  }

  private endProtection(): void {
    this.viewNode.BtnChange.greyed = false;
    PeakArenaCtrl.Inst().SendCSCrossArenaReq(CROSS_AREN_OP_TYPE.MAIN_INFO);
  }

  private onClickChange(): void {
    const { challenged, role_info, point, index } = this.GetData();
    const { ColdTips, MainChallenged } = Language.PeakArena;
    // The server may have drawn others for the places on show.
    if (isUnanswered(peakRefresh)) return;
    if (this.countdown.isRunning) PublicPopupCtrl.Inst().Center(ColdTips);
    else if (challenged) PublicPopupCtrl.Inst().Center(MainChallenged);
    else fightForTicket(CROSS_AREN_OP_TYPE.FIGHT, role_info, point, index);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.countdown.cancel();
  }
}

/** The opponents that the arena across servers offers. */
@registView
export class PeakArenaView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PeakArena',
    ViewName: 'PeakArenaView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'PeakMainCell', ExtendsClass: PeakMainCell },
    { ResName: 'WeekTimer', ExtendsClass: TimeMeter },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    List: child<UIList>(),
    Ticket: child<UIText>(),
    TicketIcon: child<UILoader>(),
    Timer: child<TimeMeter>(),
    PlusTicket: child<UIButton>(),
    BtnRecord: child<UIButton>(),
    BtnFlush: child<CommonButtonBuy>(),
    HuoBiIcon: child<UILoader>(),
    HuoBiNum: child<UIText>(),
  };
  private readonly refreshPause = new Countdown((time) => this.viewNode.BtnFlush.SetTitle(time));

  override InitData(): void {
    const { Board, Timer, PlusTicket, BtnRecord, BtnFlush } = this.viewNode;
    const { EnterName, WeekEndTimer } = Language.PeakArena;
    Board.SetData(new BoardData(this, EnterName[1], peakHelp));
    BtnRecord.onClick(() => ViewManager.Inst().OpenView(PeakArenaRecordView));
    BtnFlush.onClick(this.onClickFlush, this);
    PlusTicket.onClick(() => openFeature(Mod.Shop.View));
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.AddSmartDataCare(PeakArenaData.Inst().flush_info, () => this.flush(), 'need_flush');
    const nextWeek = () => TimeCtrl.Inst().GetNextWeekMonTime();
    Timer.StampTime(nextWeek, TimeFormatType.TYPE_TIME_3, WeekEndTimer);
    this.flush();
    this.AskWhileOpen(() => PeakArenaCtrl.Inst().SendCSCrossArenaReq(CROSS_AREN_OP_TYPE.MAIN_INFO));
    ChannelAgent.Inst().OnMessage(GameToChannel.view_o_Arena);
  }

  /** What a fight has brought shows when the fight does. */
  private flush(): void {
    if (BattleCtrl.Inst().check(this, () => this.flush())) return;
    const { List, Ticket, TicketIcon, BtnFlush, HuoBiIcon, HuoBiNum } = this.viewNode;
    const detail = PeakArenaData.Inst().GetMainDetail();
    List.SetData(detail.playerList);
    UH.SetText(Ticket, detail.ticketNum);
    UH.SetIcon(TicketIcon, detail.ticketIcon, ICON_TYPE.ITEM);
    UH.GoldIcon(HuoBiIcon, detail.huobiIcon);
    UH.SetText(HuoBiNum, detail.huobiNeed);
    BtnFlush.greyed = detail.temp_time > 0;
    this.refreshPause.cancel();
    if (detail.temp_time > 0) this.refreshPause.start(detail.temp_time, () => this.flush());
    else BtnFlush.SetTitle(Language.PeakArena.BtnFlush);
    RankCtrl.Inst().SendRankReq(RANK_TYPE.CrossArena);
  }

  private onClickFlush(): void {
    if (this.refreshPause.isRunning) {
      PublicPopupCtrl.Inst().Center(Language.PeakArena.FlushWaiting);
      return;
    }
    const data = PeakArenaData.Inst();
    askChange(
      peakRefresh,
      data.flush_info,
      () => data.refreshCount,
      () => PeakArenaCtrl.Inst().SendCSCrossArenaReq(CROSS_AREN_OP_TYPE.REFRESH),
    );
  }

  override CloseCallBack(): void {
    this.refreshPause.cancel();
  }
}
