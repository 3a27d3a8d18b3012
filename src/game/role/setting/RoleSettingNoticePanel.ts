/*
 * Shows a switch for each push notice, one on its own and the others in a list. The panel passes
 * setting types down, and each label looks up its state and text from the type. When
 * RoleSystemSetInfo changes, the panel sets all labels again, so they follow the stored settings.
 */
import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import { BaseItem } from '#ui/BaseItem';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { RoleData } from '../RoleData';
import { followSetting, showSetting } from './followSetting';

/**
 * The list shows the switches in this order. Each entry needs a page of its name in the label's
 * Notice controller.
 */
const notices = [
  ROLE_SETTING_TYPE.TerritoryBeRobbed,
  ROLE_SETTING_TYPE.TerritoryRobBedef,
  ROLE_SETTING_TYPE.NoticeBoxUpReduceTime,
  ROLE_SETTING_TYPE.NoticeBoxUpFinish,
  ROLE_SETTING_TYPE.NoticeBoxAutoFinish,
  ROLE_SETTING_TYPE.NoticeArenaCalc,
  ROLE_SETTING_TYPE.NoticeFishEnergyMax,
  ROLE_SETTING_TYPE.NoticeTrialCalc,
  ROLE_SETTING_TYPE.NoticeGuMoReward,
];

/** The switch of one push notice; the package has its text on a page with the setting's name. */
export class RoleSettingViewNoticeLaber extends BaseItem<ROLE_SETTING_TYPE> {
  override viewNode = { Switch: child<UIButton>() };

  override onConstruct(): void {
    super.onConstruct();
    // At construction the label has no type yet, so followSetting gets a function that reads it
    // later.
    followSetting(this.viewNode.Switch, () => this.GetData());
  }

  override SetData(type: ROLE_SETTING_TYPE): void {
    super.SetData(type);
    // The enum's reverse lookup turns the number into its name: TerritoryBeRobbed selects the page
    // 'TerritoryBeRobbed'.
    this.getController('Notice')!.selectedPage = ROLE_SETTING_TYPE[type];
    showSetting(this.viewNode.Switch, type);
  }
}

/** Of what the player wants to be told while away. */
export class RoleSettingNoticePanel extends BasePanel {
  protected override viewNode = {
    NoticeEscort: child<RoleSettingViewNoticeLaber>(),
    NoticeList: child<UIList>(),
  };

  override InitPanelData(): void {
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.InitPanel(), 'RoleSystemSetInfo');
  }

  override InitPanel(): void {
    this.viewNode.NoticeEscort.SetData(ROLE_SETTING_TYPE.NoticeEscortFinish);
    this.viewNode.NoticeList.SetData(notices);
  }
}
