import { Language } from '#config/Language';
import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headWithLevel, ownHead } from '#game/widgets/heads';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCTerritoryItemNode } from '#proto';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { firstCount, gatherSeconds, isBoxLimited, ownBots, usableBots } from './dispatch';
import { TerritoryCtrl } from './TerritoryCtrl';
import { TerritoryData } from './TerritoryData';

const startAnchor = 'TerritoryBtnStart';

/** Sends bots to a slot: to gather at home, to snatch elsewhere. It shows the slot as it was when it was tapped. */
@registView
export class TerritoryItemInfo extends BaseView<PB_SCTerritoryItemNode> {
  protected override viewRegcfg = {
    UIPackName: 'TerritoryItemInfo',
    ViewName: 'TerritoryItemInfo',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Icon: child<UILoader>(),
    Level: child<UIText>(),
    NeedNum: child<UIText>(),
    LimitNum: child<UIText>(),
    LeftGroup: child<UIObject>(),
    LeftHead: child<AvatarCell>(),
    RightGroup: child<UIObject>(),
    RightHead: child<AvatarCell>(),
    Num: child<UIText>(),
    BtnAdd: child<UIButton>(),
    BtnSub: child<UIButton>(),
    BtnStart: child<UIButton>(),
    ChangeNum: child<UIObject>(),
    BoxTip: child<UIObject>(),
    ErrorText: child<UIText>(),
    NeedTime: child<UIText>(),
    TimeMetter: child<TimeMeter>(),
  };
  private slot!: PB_SCTerritoryItemNode;
  private ownerId = 0;
  private count = 1;

  override InitData(slot: PB_SCTerritoryItemNode): void {
    const { Board, BtnAdd, BtnSub, BtnStart, TimeMetter } = this.viewNode;
    const data = TerritoryData.Inst();
    this.slot = slot;
    this.ownerId = data.show_mine ? RoleData.Inst().GetRoleId() : (data.shown?.roleInfo?.roleId ?? 0);
    this.count = firstCount(slot);
    Board.SetData(new BoardData(this, data.GetItemCfg(slot.seq)?.item_name));
    BtnAdd.onClick(this.OnClickAdd, this);
    BtnSub.onClick(this.OnClickSub, this);
    BtnStart.onClick(this.OnClickStart, this);
    TimeMetter.SetOutline(true, COLORSTR.Yellow7, 3);
    hooks.guideAnchor(startAnchor, BtnStart);
    this.flush();
  }

  private flush(): void {
    const { Icon, Level, NeedNum, LimitNum, NeedTime, TimeMetter } = this.viewNode;
    const texts = Language.Territory;
    const row = TerritoryData.Inst().GetItemCfg(this.slot.seq);
    if (row === undefined) return;
    UH.SetIcon(Icon, row.icon, ICON_TYPE.ITEM);
    UH.SetText(Level, Format(texts.Level, row.item_level));
    UH.SetText(NeedNum, row.item_num);
    UH.SetText(LimitNum, Format(texts.Limit, row.max_monster));
    this.flushSides();
    this.flushCount(row.max_monster);
    if (ownBots(this.slot) > 0) {
      TimeMetter.StampTime(this.slot.endTime);
      UH.SetText(NeedTime, '');
    } else {
      TimeMetter.SetTime('');
      UH.SetText(NeedTime, timeText(gatherSeconds(this.slot, this.count), TimeFormatType.TYPE_TIME_0));
    }
  }

  /** The owner's side stands left. The player stands on the side that the bots would join, also before they do. */
  private flushSides(): void {
    const { LeftGroup, LeftHead, RightGroup, RightHead } = this.viewNode;
    const { attackerNum, defenderNum, attackerInfo } = this.slot;
    const { show_mine, shown } = TerritoryData.Inst();
    LeftGroup.visible = show_mine || defenderNum > 0;
    RightGroup.visible = !show_mine || attackerNum > 0;
    LeftHead.SetData(show_mine ? ownHead() : headWithLevel(shown?.roleInfo));
    RightHead.SetData(attackerNum > 0 ? headWithLevel(attackerInfo) : ownHead());
  }

  private flushCount(most: number): void {
    const { Num, ChangeNum, BoxTip, ErrorText } = this.viewNode;
    const { UseNum, UseNum2, ErrorText1, ErrorText2 } = Language.Territory;
    const usable = usableBots(this.slot);
    const isLimited = isBoxLimited(this.slot.seq);
    const isBlocked = isLimited || usable === 0;
    ChangeNum.visible = !isBlocked;
    BoxTip.visible = isBlocked;
    UH.SetText(ErrorText, isLimited ? ErrorText1 : ErrorText2);
    UH.SetText(Num, Format(this.count > usable ? UseNum2 : UseNum, this.count, Math.min(usable, most)));
  }

  private OnClickAdd(): void {
    const { max_monster = 0 } = TerritoryData.Inst().GetItemCfg(this.slot.seq) ?? {};
    if (this.count + 1 > max_monster) {
      PublicPopupCtrl.Inst().Center(Language.Territory.ErrorText4);
      return;
    }
    this.count++;
    this.flush();
  }

  private OnClickSub(): void {
    if (this.count === 1) return;
    this.count--;
    this.flush();
  }

  private OnClickStart(): void {
    const { ErrorText1, ErrorText3, ErrorText5 } = Language.Territory;
    const usable = usableBots(this.slot);
    const refusal =
      (isBoxLimited(this.slot.seq) && ErrorText1) ||
      (usable === 0 && ErrorText3) ||
      (this.count > usable && ErrorText5);
    if (refusal) {
      PublicPopupCtrl.Inst().Center(refusal);
      return;
    }
    const { ownerId, count } = this;
    const { index } = this.slot;
    const data = TerritoryData.Inst();
    const present = () => data.shown?.itemList.filter((slot) => slot.index === index).map(ownBots)[0];
    const send = () => TerritoryCtrl.Inst().SendFetchItem(ownerId, index, count);
    // A number that is there already needs no request. All slots take their bots from the same ones.
    if (present() === count || askChange('territory bots', data.FlushData, present, send)) this.closeView();
  }

  override CloseCallBack(): void {
    hooks.guideAnchor(startAnchor, null);
  }
}
