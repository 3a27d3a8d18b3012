import { GetWayItem } from '#game/dialogs/GetWayItem';
import { PackCell } from '#game/offer/pack/PackCell';
import { LingShiCell } from '#game/spirits/LingShiCell';
import { LingShiItem } from '#game/spirits/LingShiItem';
import { LingShiPortrait } from '#game/spirits/LingShiPortrait';
import { LingShiStars } from '#game/spirits/LingShiStars';
import { commonComponents } from '#ui/CommonPackages';
import { UIEffectShow } from '#ui/effects/UIEffectShow';
import { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { CommonBoard2_2 } from '#ui/frames/CommonBoard2_2';
import { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { CommonBoard4 } from '#ui/frames/CommonBoard4';
import { CommonBoard5 } from '#ui/frames/CommonBoard5';
import { CommonBoard5Tab } from '#ui/frames/CommonBoard5Tab';
import { CommonBoard6 } from '#ui/frames/CommonBoard6';
import { CommonBoard6Tab } from '#ui/frames/CommonBoard6Tab';
import { CommonBoardCC } from '#ui/frames/CommonBoardCC';
import { ActItemCellName } from './ActItemCellName';
import { AngelAttCell } from './AngelAttCell';
import { AttrItem } from './AttrItem';
import { AttrAddItemCell, AttrItemCell, AttrTitleCell } from './AttrItemCell';
import { AvatarCell } from './AvatarCell';
import { AvatarGuildCell } from './AvatarGuildCell';
import { BlockShow } from './BlockShow';
import { ChiefRewardItem } from './ChiefRewardItem';
import { CommonButton } from './CommonButton';
import { CommonButtonBuy } from './CommonButtonBuy';
import { CommonButtonHelp } from './CommonButtonHelp';
import { CommonComboBox } from './CommonComboBox';
import { CommonContext } from './CommonContext';
import { CoreCrisisBgShow, CoreCrisisNameShow } from './CoreCrisisBadges';
import { Currency, Currency2 } from './Currency';
import { ItemCell } from './ItemCell';
import { ItemCellAngel } from './ItemCellAngel';
import { ItemCellBlock } from './ItemCellBlock';
import { ItemCellEquip } from './ItemCellEquip';
import { ItemCellFishCollect } from './ItemCellFishCollect';
import { ItemCellFishEquip } from './ItemCellFishEquip';
import { ItemCellShiLian } from './ItemCellShiLian';
import { MainCapBigItem, MainCapItem, MainCapNumBigItem, MainCapNumItem } from './MainCapItem';
import { PetAvatarCell } from './PetAvatarCell';
import { RedPoint } from './RedPoint';
import { RoleTitleItem1, RoleTitleItem2 } from './RoleTitleItem';
import { SkillCell } from './SkillCell';
import { SkinCell } from './SkinCell';
import { TimeMeter } from './TimeMeter';
import { UIModelShow } from './UIModelShow';
import { WxVibrate } from './WxVibrate';

// The classes that serve the components of the common packages in every window.
commonComponents.push(
  ['CommonCurrency', 'Currency', Currency],
  ['CommonCurrency', 'Currency2', Currency],
  ['CommonCurrency', 'Currency3', Currency2],
  ['CommonItem', 'ItemCell', ItemCell],
  ['CommonItem', 'ItemCellSmall', ItemCell],
  ['CommonItem', 'ChiefRewardItem', ChiefRewardItem],
  ['CommonItem', 'ItemCellEquip', ItemCellEquip],
  ['CommonItem', 'ItemCellAngel', ItemCellAngel],
  ['CommonItem', 'ItemCellShiLian', ItemCellShiLian],
  ['CommonItem', 'ItemCellFishCollect', ItemCellFishCollect],
  ['CommonItem', 'ItemCellBlock', ItemCellBlock],
  ['CommonItem', 'ActItemCellName', ActItemCellName],
  ['CommonItem', 'ItemCellFishEquip', ItemCellFishEquip],
  ['CommonItem', 'CapItem', MainCapItem],
  ['CommonItem', 'CapBigItem', MainCapBigItem],
  ['CommonItem', 'CapItem3', MainCapItem],
  ['CommonItem', 'CapNumItem', MainCapNumItem],
  ['CommonItem', 'CapNumBigItem', MainCapNumBigItem],
  ['CommonItem', 'AvatarCell', AvatarCell],
  ['CommonItem', 'AvatarGuildCell', AvatarGuildCell],
  ['CommonItem', 'PetAvatarCell', PetAvatarCell],
  ['CommonItem', 'LingShiCell', LingShiCell],
  ['CommonItem', 'LingShiItem', LingShiItem],
  ['CommonItem', 'LingShiPortrait', LingShiPortrait],
  ['CommonItem', 'LingShiStars', LingShiStars],
  ['CommonItem', 'AttrItem', AttrItem],
  ['CommonItem', 'AttrAddItemCell', AttrAddItemCell],
  ['CommonItem', 'AttrItemCell', AttrItemCell],
  ['CommonItem', 'AttrTitleCell', AttrTitleCell],
  ['CommonItem', 'AttrChange', AngelAttCell],
  ['CommonItem', 'RoleTitleItemSmall', RoleTitleItem1],
  ['CommonItem', 'RoleTitleItemBig', RoleTitleItem2],
  ['CommonItem', 'SkillCell', SkillCell],
  ['CommonItem', 'SkinCell', SkinCell],
  ['CommonItem', 'GetWayItem', GetWayItem],
  ['CommonItem', 'PackCell', PackCell],
  ['CommonItem', 'BlockSmall', BlockShow],
  ['CommonItem', 'UIModelShow', UIModelShow],
  ['CommonItem', 'UIEffectShow', UIEffectShow],
  ['CommonItem', 'WxVibrate', WxVibrate],
  ['CommonComboBox', 'CommonComboBox', CommonComboBox],
  ['CommonWidgets', 'RedPoint', RedPoint],
  ['CommonWidgets', 'TimeMeter', TimeMeter],
  ['CommonButton', 'ButtonReduceTime', CommonButton],
  ['CommonButton', 'SideButton', CommonButton],
  ['CommonButton', 'ButtonHelp', CommonButtonHelp],
  ['CommonButton', 'ButtonBigGreen', CommonButtonBuy],
  ['CommonButton', 'ButtonBigYellow', CommonButtonBuy],
  ['CommonButton', 'ButtonMidGreen', CommonButtonBuy],
  ['CommonButton', 'ButtonMidYellow', CommonButtonBuy],
  ['CommonButton', 'ButtonSmallYellow', CommonButtonBuy],
  ['CommonButton', 'ButtonSmallGreen', CommonButtonBuy],
  ['CommonBoard', 'CommonBoard3', CommonBoard3],
  ['CommonBoard', 'CommonBoard2', CommonBoard2],
  ['CommonBoard', 'CommonBoard2_2', CommonBoard2_2],
  ['CommonBoard', 'CommonBoard4', CommonBoard4],
  ['CommonBoard', 'CommonBoard2_4', CommonBoard2],
  ['CommonBoard', 'ButtonTab', CommonBoard5Tab],
  ['CommonBoard', 'CommonBoard2_3', CommonBoard5],
  ['CommonBoard', 'CommonBoard2_5', CommonBoard5],
  ['CommonBoard', 'CommonBoard2_cc', CommonBoardCC],
  ['CommonBoard', 'CCBgShow', CoreCrisisBgShow],
  ['CommonBoard', 'CCNameShow', CoreCrisisNameShow],
  ['CommonBoard', 'ButtonTab3', CommonBoard5Tab],
  ['CommonBoard', 'CommonBoard6', CommonBoard6],
  ['CommonBoard', 'ButtonTab2', CommonBoard6Tab],
  ['CommonBoard', 'CommonBoard7', CommonBoard3],
  ['CommonBoard', 'CommonBoard8', CommonBoard3],
  ['CommonContext', 'CommonContext', CommonContext],
);
