// Windows that are opened by their key alone; all others come with the features that open them.
import '#game/main/equip/EquipInfoView';
import '#game/main/equip/EquipShiLianInfoView';
import '#game/main/hub/MainView';
import '#game/role/guide/GuideView';
import '#game/role/other/OrterRoleInfoView';
import '#game/role/profile/RoleAttrView';
import '#game/role/profile/RoleTitleView';
import '#game/role/realm/RealmUpLevelView';
import '#game/role/setting/MailDetailView';
import '#game/role/setting/RoleSettingView';
import '#game/role/vip/VipView';
import '#ui/dialogs/CommonRewardView';
import '#ui/dialogs/FastUseView';
import '#ui/dialogs/SkillInfoView';
import '#ui/dialogs/TopLayerView';
