/*
 * Ties four switches to the player's stored settings, opens the protocol and the announcements,
 * and passes a typed gift code on to exchangeGiftCode. InitPanelData connects the controls, and
 * InitPanel shows the stored state, again whenever RoleSystemSetInfo changes.
 */
import { Language } from '#config/Language';
import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import { LoginData } from '#game/login/LoginData';
import { AnnounceCtrl } from '#game/notices/AnnounceCtrl';
import { UserProtocolView } from '#game/notices/UserProtocolView';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIInput } from '#platform/ui/UIInput';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { ViewManager } from '#ui/ViewManager';
import { RoleData } from '../RoleData';
import { exchangeGiftCode } from './exchangeGiftCode';
import { followSetting, showSetting } from './followSetting';

/** Sound and vibration, what the makers have to say, and gift codes. */
export class RoleSettingSettingPanel extends BasePanel {
  protected override viewNode = {
    SwitchMusic: child<UIButton>(),
    SwitchAudio: child<UIButton>(),
    SwitchVibrate: child<UIButton>(),
    SwitchLingShi: child<UIButton>(),
    BtnProtocol: child<UIButton>(),
    BtnNotice: child<UIButton>(),
    CodeInput: child<UIInput>(),
    BtnExchange: child<UIButton>(),
  };

  /**
   * One table serves both connecting and showing, so a switch added here gets both. It is a getter
   * because the buttons are to be read from viewNode when needed, not while the panel is being
   * constructed.
   */
  private get switches(): [UIButton, ROLE_SETTING_TYPE][] {
    const { SwitchMusic, SwitchAudio, SwitchVibrate, SwitchLingShi } = this.viewNode;
    return [
      [SwitchMusic, ROLE_SETTING_TYPE.SettingMusic],
      [SwitchAudio, ROLE_SETTING_TYPE.SettingAudio],
      [SwitchVibrate, ROLE_SETTING_TYPE.SettingVibrate],
      [SwitchLingShi, ROLE_SETTING_TYPE.SettingLingShi],
    ];
  }

  override InitPanelData(): void {
    const { BtnProtocol, BtnNotice, CodeInput, BtnExchange } = this.viewNode;
    // The type of a switch is fixed here, unlike in the notice list, but followSetting takes a
    // function in both cases.
    for (const [button, type] of this.switches) followSetting(button, () => type);
    CodeInput.hint = Language.CDKeyExchange.EmptyHint;
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.InitPanel(), 'RoleSystemSetInfo');
    BtnProtocol.onClick(this.OnClickProtocol, this);
    BtnNotice.onClick(() => AnnounceCtrl.Inst().TryOpenAnnounce());
    // The text is read at the click and passed as typed; exchangeGiftCode trims it and answers an
    // empty one with a hint.
    BtnExchange.onClick(() => exchangeGiftCode(CodeInput.text));
  }

  override InitPanel(): void {
    for (const [button, type] of this.switches) showSetting(button, type);
  }

  private OnClickProtocol(): void {
    // Without a protocol in the login data there is nothing to show, and the click does nothing.
    if (LoginData.Inst().GetLoginUserProtocol() !== undefined) ViewManager.Inst().OpenView(UserProtocolView);
  }
}
