import { Debugger } from '#framework/Debugger';
import type { UIButton } from '#platform/ui/UIButton';
import { UIComponent } from '#platform/ui/UIComponent';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { child, RegNodeIofo } from '#ui/nodes';
import { GMCmdConfig } from './GMCmdConfig';
import { GMCmdCtrl } from './GMCmdCtrl';

/** The testers' panel of server commands; without a debug package it stays hidden and does nothing. */
export class GMCmdItem extends UIComponent {
  private readonly viewNode = {
    Btn: child<UIButton>(),
    BtnSend: child<UIButton>(),
    BtnTest: child<UIButton>(),
    Param: child<UIInput>(),
    Panel: child<UIObject>(),
    List: child<UIList>(),
  };

  override onConstruct(): void {
    RegNodeIofo(this.viewNode, this);
    const { Btn, BtnSend, BtnTest, Panel, List } = this.viewNode;
    Btn.visible = Debugger.isDebug;
    BtnTest.visible = Debugger.isDebug;
    Panel.visible = false;
    if (!Debugger.isDebug) return;
    Btn.onClick(this.OnClick, this);
    BtnSend.onClick(this.OnClickSend, this);
    BtnTest.onClick(this.OnClickTest, this);
    List.SetData(GMCmdConfig.List);
  }

  OnClick(): void {
    this.viewNode.Panel.visible = !this.viewNode.Panel.visible;
  }

  /** A command of one's own: "name:parameters". */
  OnClickSend(): void {
    const { text } = this.viewNode.Param;
    if (text === '') return;
    const [type = '', command = ''] = text.split(':');
    GMCmdCtrl.Inst().SendGMCommand(type, command);
  }

  OnClickTest(): void {
    GMCmdCtrl.Inst().TestFunction(this.viewNode.Param.text);
  }
}
