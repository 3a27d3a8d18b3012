/*
 * Shows the list of ship grades with the prepared one held selected, and lets the player raise it
 * or set sail. The grade comes from RoleData in EscortData: when flush_role_info grows,
 * OnRoleDataChange compares it with the copy kept in the view and redraws through showGrade. Both
 * buttons send their request inside askOnce, so what is shown follows the server's data and not
 * the click.
 */
import { Language } from '#config/Language';
import type { EscortShipRow } from '#config/tables/social';
import { COLORS } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel, tuiSongID } from '#game/host/GameToChannel';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { EscortCtrl } from './EscortCtrl';
import { EscortData } from './EscortData';
import { EscortQualityUp } from './EscortQualityUp';
import { gradeWord, highestGrade, name_color, showBadge } from './shipGrades';

/**
 * CloseCallBack walks over this same object to release the anchors, so one that is added here gets
 * released as well.
 */
const anchors = { raise: 'EscortUplevel', sail: 'EscortBtnEscort' };

class EscortBoatItem extends BaseItemGB<EscortShipRow> {
  override viewNode = {
    TitleSp: child<UILoader>(),
    BoatSp: child<UILoader>(),
    RewardList: child<UIList>(),
    Name: child<UIText>(),
    Time: child<UIText>(),
  };

  override SetData(row: EscortShipRow): void {
    super.SetData(row);
    const { TitleSp, BoatSp, RewardList, Name, Time } = this.viewNode;
    showBadge(TitleSp, row.ship);
    UH.SetText(Name, Format(Language.Escort.Level, gradeWord(row.ship)), name_color[row.ship]);
    UH.SetText(Time, Format(Language.Escort.Time, row.time));
    RewardList.SetData(Item.DefaultCreateListItem(row.escort_reward));
    // Grades count from 0 and these sprites from 1: ship 0 shows ChuanXiao1, ship 3 shows
    // ChuanXiao4.
    UH.SpriteName(BoatSp, 'Escort', `ChuanXiao${row.ship + 1}`);
  }
}

/** The ship that sails next: its grade, what the next one costs, and the way to sea. */
@registView
export class EscortBoat extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'EscortBoat,Escort',
    ViewName: 'EscortBoat',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'BoatItem', ExtendsClass: EscortBoatItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnUplevel: child<UIButton>(),
    BtnEscort: child<UIButton>(),
    Count: child<UIText>(),
    BoatList: child<UIList>(),
    Num: child<UIText>(),
    Icon: child<UILoader>(),
  };
  /**
   * The grade drawn last. OnRoleDataChange needs it to tell a new grade from other role updates.
   */
  private grade = 0;

  override InitData(): void {
    const { Board, BtnUplevel, BtnEscort, BoatList } = this.viewNode;
    const data = EscortData.Inst();
    Board.SetData(new BoardData(this, Language.Escort.Title1));
    this.AddSmartDataCare(data.FlushData, () => this.OnRoleDataChange(), 'flush_role_info');
    BtnUplevel.onClick(this.OnClickUplevel, this);
    BtnEscort.onClick(this.OnClickEscort, this);
    hooks.guideAnchor(anchors.raise, BtnUplevel);
    hooks.guideAnchor(anchors.sail, BtnEscort);
    // The rows have to be in the list before showGrade selects one and scrolls to it. A tap on a
    // row leads to OnSelectBoat, which puts the selection back.
    BoatList.SetData(data.GetBoatList(), () => this.OnSelectBoat());
    this.showGrade();
  }

  private showGrade(): void {
    const data = EscortData.Inst();
    // The copy is renewed before the list is touched, because OnSelectBoat takes this.grade as the
    // truth and would turn the selection back to the old grade. Missing role data counts as grade
    // 0.
    this.grade = data.RoleData?.ship ?? 0;
    this.viewNode.BoatList.selectedIndex = this.grade;
    this.viewNode.BoatList.scrollToView(this.grade);
    UH.SetText(this.viewNode.Count, Format(Language.Escort.ShengYu1, data.sailingsLeft));
    this.OnSelectBoat();
  }

  /** Players can't pick a grade: the ship that is prepared stays selected. */
  private OnSelectBoat(): void {
    const { BoatList, Icon, Num } = this.viewNode;
    // With grade 2 prepared, a tap on row 4 makes selectedIndex 4; it is set back to 2 and the
    // method ends, as the cost on display still belongs to grade 2.
    if (BoatList.selectedIndex !== this.grade) {
      BoatList.selectedIndex = this.grade;
      return;
    }
    // A refresh_item of 0 stands for "can't be raised further". A missing row falls back to 0 too
    // and is shown the same way.
    const { refresh_item = 0, refresh_num = 0 } = EscortData.Inst().GetBoatData(this.grade) ?? {};
    const isHighest = refresh_item === 0;
    // At the highest grade nothing has to be paid, so the bag isn't asked and the text stays
    // white.
    const isEnough = isHighest || Item.GetNum(refresh_item) >= refresh_num;
    UH.GoldIcon(Icon, refresh_item || CommonId.Diamond);
    UH.SetText(
      Num,
      isHighest ? Language.Escort.MaxLevel : refresh_num,
      isEnough ? COLORS.White : COLORS.Red1,
    );
  }

  /**
   * The sailings are checked before the grade, so with none left a ship of the highest grade also
   * gets the MaxCount message.
   */
  private OnClickUplevel(): void {
    const { MaxCount, MaxTip } = Language.Escort;
    if (EscortData.Inst().sailingsLeft <= 0) PublicPopupCtrl.Inst().Center(MaxCount);
    else if (this.grade >= highestGrade) PublicPopupCtrl.Inst().Center(MaxTip);
    else {
      const data = EscortData.Inst();
      const { FlushData } = data;
      // Grade and failure count are taken at the click, for the test below to compare with. A
      // raise that works moves the ship, say from 2 to 3; one that fails leaves it at 2, but
      // recvRet moves failures from 0 to 1. Either change counts as the answer.
      const { grade } = this;
      const { failures } = FlushData;
      askOnce(
        'raise ship',
        FlushData,
        () => data.RoleData?.ship !== grade || FlushData.failures !== failures,
        () => EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.SHIP_UP),
      );
    }
  }

  private OnRoleDataChange(): void {
    const grade = EscortData.Inst().RoleData?.ship ?? 0;
    // This has to run before showGrade, which overwrites this.grade and would hide the change.
    // Grade 0 opens nothing: a fall to 0, or role data that are gone, is a change but no rise.
    if (grade !== this.grade && grade !== 0) ViewManager.Inst().OpenView(EscortQualityUp, grade);
    this.showGrade();
  }

  /** The grade is that of the ship which has sailed: it may have risen on the way. */
  private OnClickEscort(): void {
    const data = EscortData.Inst();
    // The new ship is found by comparison: with keys 11 and 12 known before the click, a list of
    // 11, 12 and 15 gives 15. That list arrives because recvRet asks for it after SET_SAIL.
    const known = data.MyShip.map(({ shipKey }) => shipKey);
    const sailed = () => data.MyShip.find(({ shipKey }) => !known.includes(shipKey));
    const isAsked = askOnce(
      'set sail',
      data.FlushData,
      () => sailed() !== undefined,
      () => EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.SET_SAIL),
      () => {
        const ship = sailed();
        if (ship !== undefined)
          PublicPopupCtrl.Inst().Center(Format(Language.Escort.EscortStart, gradeWord(ship.ship)));
      },
    );
    // The callbacks above use only data and known, no nodes of this view, so the message can still
    // appear after closing.
    if (isAsked) this.closeView();
  }

  override CloseCallBack(): void {
    for (const anchor of Object.values(anchors)) hooks.guideAnchor(anchor, null);
    GuideCtrl.Inst().ForceStop();
    ChannelAgent.Inst().OnMessage(GameToChannel.tuisong, tuiSongID.Escort);
  }
}
