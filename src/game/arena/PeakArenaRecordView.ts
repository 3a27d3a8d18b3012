import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { openFeature } from '#game/unlocks/openFeature';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { Countdown } from './Countdown';
import { CROSS_AREN_OP_TYPE } from './CROSS_AREN_OP_TYPE';
import { PeakArenaCtrl } from './PeakArenaCtrl';
import { PeakArenaData, type PeakRecord } from './PeakArenaData';
import { fightForTicket } from './peakFights';

const askForRecords = () => PeakArenaCtrl.Inst().SendCSCrossArenaReq(CROSS_AREN_OP_TYPE.REPORT);

class PeakArenaRecordCell extends BaseItem<PeakRecord> {
  override viewNode = {
    RoleAvatar: child<AvatarCell>(),
    Name: child<UIText>(),
    Level: child<UIText>(),
    Point: child<UIText>(),
    P_Desc: child<UIText>(),
    Server: child<UIText>(),
    Time: child<UIText>(),
    BtnRevenge: child<CommonButtonBuy>(),
    ShowProtect: child<UIObject>(),
    P_Timer: child<UIText>(),
  };
  private readonly countdown = new Countdown((time) => UH.SetText(this.viewNode.P_Timer, time));

  override onConstruct(): void {
    super.onConstruct();
    const { BtnRevenge } = this.viewNode;
    BtnRevenge.SetTitle(Language.PeakArena.BtnRevenge);
    BtnRevenge.SetIcon(true, `Item${PeakArenaData.Inst().GetTicketId()}`);
    BtnRevenge.onClick(() => {
      const { role_info, point, index } = this.GetData();
      fightForTicket(CROSS_AREN_OP_TYPE.REVENGE, role_info, point, index);
    });
  }

  override SetData(record: PeakRecord): void {
    super.SetData(record);
    const nodes = this.viewNode;
    const { headPicId, headChar, level } = record;
    nodes.RoleAvatar.SetData({ headPicId, avatarUrl: headChar, level });
    UH.SetText(nodes.Name, record.name);
    UH.SetText(nodes.Level, Language.PeakArena.LevelShow + level);
    UH.SetText(nodes.Server, record.server);
    UH.SetText(nodes.Time, record.battle_time);
    UH.SetText(nodes.Point, record.pointChange);
    UH.SetText(nodes.P_Desc, record.recordShow);
    nodes.BtnRevenge.visible = record.show_btn;
    nodes.ShowProtect.visible = record.show_time;
    this.countdown.cancel();
    if (record.show_time) this.countdown.start(record.temp_time, askForRecords);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.countdown.cancel();
  }
}

/** The player's last fights across servers; lost defences can be avenged once the other side's protection is over. */
@registView
export class PeakArenaRecordView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PeakArenaRecord',
    ViewName: 'PeakArenaRecordView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'PeakArenaRecordCell', ExtendsClass: PeakArenaRecordCell },
    { ResName: 'BtnRed', ExtendsClass: CommonButtonBuy },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    List: child<UIList>(),
    PlusTicket: child<UIButton>(),
    Ticket: child<UIText>(),
    TicketIcon: child<UILoader>(),
  };

  override InitData(): void {
    const { Board, PlusTicket, TicketIcon } = this.viewNode;
    const data = PeakArenaData.Inst();
    Board.SetData(new BoardData(this, Language.PeakArena.RecordTitle));
    PlusTicket.onClick(() => openFeature(Mod.Shop.View));
    UH.SetIcon(TicketIcon, Item.GetIconId(data.GetTicketId()), ICON_TYPE.ITEM);
    this.AddSmartDataCare(data.flush_info, () => this.flush(), 'need_r_flush');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.flush();
    this.AskWhileOpen(askForRecords);
  }

  /** How an avenging fight ends shows when the fight does. */
  private flush(): void {
    if (BattleCtrl.Inst().check(this, () => this.flush())) return;
    const { list, numShow } = PeakArenaData.Inst().GetRecordDetail();
    this.viewNode.List.SetData(list);
    UH.SetText(this.viewNode.Ticket, numShow);
  }
}
