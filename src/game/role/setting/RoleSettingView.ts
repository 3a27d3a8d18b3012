/*
 * Puts the four settings panels under the tabs of one window. The view holds no logic: it names
 * the package, ties the package's components to the classes that drive them, and describes the
 * tabs, while the panels do their own loading and drawing.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ItemMailCell, MailItem } from './MailItem';
import { RoleSettingInfoPanel } from './RoleSettingInfoPanel';
import { RoleSettingMailPanel } from './RoleSettingMailPanel';
import { RoleSettingNoticePanel, RoleSettingViewNoticeLaber } from './RoleSettingNoticePanel';
import { RoleSettingSettingPanel } from './RoleSettingSettingPanel';

/** The player's own page: who they are, how they want the game to be, and their mails. */
@registView
export class RoleSettingView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'RoleSetting',
    ViewName: 'RoleSettingView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Cells used inside the panels are listed here on the view. ResName is the component's name in
   * the package, which can differ from the class: LabelNotice is driven by
   * RoleSettingViewNoticeLaber.
   */
  protected override extendsCfg = [
    { ResName: 'LabelNotice', ExtendsClass: RoleSettingViewNoticeLaber },
    { ResName: 'MailItem', ExtendsClass: MailItem },
    { ResName: 'ItemMailCell', ExtendsClass: ItemMailCell },
  ];
  /**
   * The tabs are described in the order info, setting, notice, mail, and mail is the one with
   * isRemind. The titles are read from Language when the view is constructed, so the texts must be
   * loaded by then.
   */
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        titleName: Language.RoleSetting.TabInfo,
        panel: RoleSettingInfoPanel,
        viewName: 'RoleSettingInfoPanel',
        modKey: Mod.RoleSetting.Info,
      },
      {
        titleName: Language.RoleSetting.TabSetting,
        panel: RoleSettingSettingPanel,
        viewName: 'RoleSettingSettingPanel',
        modKey: Mod.RoleSetting.Setting,
      },
      {
        titleName: Language.RoleSetting.TabNotice,
        panel: RoleSettingNoticePanel,
        viewName: 'RoleSettingNoticePanel',
        modKey: Mod.RoleSetting.Notice,
      },
      {
        titleName: Language.RoleSetting.TabMail,
        panel: RoleSettingMailPanel,
        viewName: 'RoleSettingMailPanel',
        modKey: Mod.RoleSetting.Mail,
        isRemind: true,
      },
    ],
  };
}
