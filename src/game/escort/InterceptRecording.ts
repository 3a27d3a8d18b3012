/*
 * Lists the ships on offer for interception and lets the player attack one straight from its row.
 * Opening the view and tapping the refresh button send the same request; the targets are read from
 * EscortData, whose notice redraws the rows and the remaining count. The first row also lends its
 * fight button to the guide as an anchor and gives it back when it is destroyed.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headOf } from '#game/widgets/heads';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCEscortInterceptData } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { EscortCtrl } from './EscortCtrl';
import { EscortData } from './EscortData';
import { showInterceptionsLeft } from './EscortIntercept';

const firstAnchor = 'InterceptFirstBtn';

class EscortInterceptItem extends BaseItem<PB_SCEscortInterceptData> {
  override viewNode = {
    Name: child<UIText>(),
    BtnFight: child<UIButton>(),
    Head: child<AvatarCell>(),
    List: child<UIList>(),
    CapItem: child<MainCapItem>(),
    Level: child<UIText>(),
  };
  /**
   * Turns true once this row has registered the anchor and stays so, which tells onDestroy whether
   * there is one to release.
   */
  private isAnchor = false;

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnFight.onClick(this.OnClickIntercept, this);
  }

  override SetData(target: PB_SCEscortInterceptData): void {
    super.SetData(target);
    const { roleInfo, ship } = target;
    // Everything shown comes from the role and the ship; if either is missing, the nodes are left
    // untouched.
    if (!roleInfo || !ship) return;
    const { Name, BtnFight, Head, List, CapItem, Level } = this.viewNode;
    UH.SetText(Name, DataHelper.BytesToString(roleInfo.name));
    UH.SetText(Level, `Lv.${roleInfo.level}`);
    CapItem.SetData(Number(roleInfo.cap));
    Head.SetData(headOf(roleInfo));
    List.SetData(
      Item.DefaultCreateListItem(EscortData.Inst().GetBoatData(ship.ship)?.intercept_reward ?? []),
    );
    // Only the row at index 0 becomes the anchor. A row without a parent yields undefined here and
    // returns too.
    if (this.parent?.getChildIndex(this) !== 0) return;
    this.isAnchor = true;
    hooks.guideAnchor(firstAnchor, BtnFight);
  }

  private OnClickIntercept(): void {
    const key = this.GetData().ship?.shipKey;
    // Compared with undefined and not tested for truth, so a key of 0 would still be sent. The
    // view stays open after the request.
    if (key !== undefined) EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.INTERCEPT, key);
  }

  override onDestroy(): void {
    super.onDestroy();
    // Without the flag, the end of any other row would take the anchor away from the first one.
    if (this.isAnchor) hooks.guideAnchor(firstAnchor, null);
  }
}

/** The ships that the server offers for interception. */
@registView
export class InterceptRecording extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'EscortInterceptRecording',
    ViewName: 'InterceptRecording',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'InterceptItem', ExtendsClass: EscortInterceptItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnRefresh: child<UIButton>(),
    List: child<UIList>(),
    Count: child<UIText>(),
    NoneObj: child<UIObject>(),
  };

  override InitData(): void {
    const { Board, BtnRefresh } = this.viewNode;
    const { FlushData } = EscortData.Inst();
    Board.SetData(new BoardData(this, Language.Escort.Title4));
    BtnRefresh.onClick(this.OnClickRefresh, this);
    // Two notices for two parts of the view: flush_intercept brings new targets, and
    // flush_role_info can change the number of interceptions left.
    this.AddSmartDataCare(FlushData, () => this.FlushInterceptInfo(), 'flush_intercept', 'flush_role_info');
    this.AskWhileOpen(() => this.OnClickRefresh());
    // Shows the targets held from before until the answer to the request replaces them.
    this.FlushInterceptInfo();
  }

  private OnClickRefresh(): void {
    EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.INTERCEPT_LIST_INFO_REQ);
  }

  private FlushInterceptInfo(): void {
    const { List, Count, NoneObj } = this.viewNode;
    // No data yet and an empty offer look the same: no rows, and NoneObj visible.
    const targets = EscortData.Inst().InterceptData?.list ?? [];
    NoneObj.visible = targets.length === 0;
    List.SetData(targets);
    showInterceptionsLeft(Count);
  }

  override CloseCallBack(): void {
    // The guide may be pointing at the first row's button, which goes away with this view.
    GuideCtrl.Inst().ForceStop();
  }
}
