// Windows that are opened by their key alone; all others come with the features that open them.
import '#game/main/equip/EquipInfoView';
import '#game/main/equip/EquipShiLianInfoView';
import '#game/main/view/MainView';
import '#ui/dialogs/TopLayerView';
