/*
 * Offers a short menu of actions on one guild member and sends the chosen one to the server. The
 * caller decides which actions are possible and passes them in with the member's id. A table then
 * maps each action to its request. The window places itself by the button that opened it, and does
 * so again whenever its size changes.
 */
import { Language } from '#config/Language';
import type { Point } from '#platform/scene/Affine';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { MemberOperType, PositionType } from './GuildConfig';
import { GuildCtrl } from './GuildCtrl';

interface MemberFunc {
  type: MemberOperType;
  roleId: number;
}

interface ManageParam {
  funcs: MemberFunc[];
  /** Where the button is that opens the bubble, on the screen. */
  pos: Point;
}

/**
 * The Record type demands an entry for each kind of action, so a new kind won't compile until its
 * request is named here.
 */
const actions: Record<MemberOperType, (ctrl: GuildCtrl, roleId: number) => void> = {
  [MemberOperType.exit]: (ctrl) => ctrl.SendGuildReqQuit(),
  [MemberOperType.kick_out]: (ctrl, roleId) => ctrl.SendGuildReqKickOut(roleId),
  [MemberOperType.appoint_up]: (ctrl, id) => ctrl.SendGuildReqAppoint(id, PositionType.vice_president),
  [MemberOperType.appoint_down]: (ctrl, id) => ctrl.SendGuildReqAppoint(id, PositionType.member),
  [MemberOperType.appoint_to]: (ctrl, id) => ctrl.SendGuildReqAppoint(id, PositionType.president),
  // This sends the same request as appoint_up. The two differ in who is offered them: a president
  // gets appoint_up, a vice president gets appoint_tov.
  [MemberOperType.appoint_tov]: (ctrl, id) => ctrl.SendGuildReqAppoint(id, PositionType.vice_president),
};

class GuildManageViewFuncItem extends BaseItemGB<MemberFunc> {
  override onConstruct(): void {
    super.onConstruct();
    this.onClick(this.OnClickFunc, this);
  }

  override SetData(func: MemberFunc): void {
    super.SetData(func);
    this.title = Language.Guild.GuildInfo.BtnOpers[func.type] ?? '';
  }

  private OnClickFunc(): void {
    // Both values are taken before the window closes, so the request doesn't depend on a row whose
    // window is gone.
    const { type, roleId } = this.GetData();
    ViewManager.Inst().CloseView(GuildManageView);
    actions[type](GuildCtrl.Inst(), roleId);
  }
}

/** A bubble beside a member's button with what can be done about them. */
@registView
export class GuildManageView extends BaseView<ManageParam> {
  protected override viewRegcfg = {
    UIPackName: 'GuildManage',
    ViewName: 'GuildManageView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BlockClose,
  };
  protected override extendsCfg = [{ ResName: 'FuncItem', ExtendsClass: GuildManageViewFuncItem }];
  protected override viewNode = { FuncList: child<UIList>() };

  /** Other windows move to the middle when their size changes. */
  override InitListener(): void {
    this.view!.on(UIEvent.SizeChanged, this.place, this);
  }

  override InitData({ funcs }: ManageParam): void {
    this.viewNode.FuncList.SetData(funcs);
  }

  override OpenCallBack(): void {
    this.place();
  }

  private place(): void {
    const { pos } = this.ViewParams!;
    const view = this.view!;
    // The width is subtracted so that the right edge meets the button's x: at x 600 a bubble 200
    // wide starts at 400. A changed width therefore needs a new position.
    view.setPosition(pos.x - view.width, pos.y);
  }
}
