import { AutoBoxItem, MainBoxAutoButton } from '#game/box/AutoBoxItem';
import { MainBoxShow } from '#game/box/MainBoxShow';
import { ChatSimpleItem, ChatSimpletContentCell } from '#game/chat/ChatSimpleItem';
import { LingShiWearItem } from '#game/spirits/LingShiWearItem';
import { MainTaskItem, TaskIconItem } from '#game/task/MainTaskItem';
import { Currency } from '#game/widgets/Currency';
import { commonComponents } from '#ui/CommonPackages';
import { ButtonAct } from './ButtonAct';
import { MainActItem } from './MainActItem';
import { MainAttrItem1, MainAttrItem2, MainAttrItem3 } from './MainAttrItems';
import { MainBottom } from './MainBottom';
import { MainBtnTodayShare } from './MainBtnTodayShare';
import { MainButtonMod, MainButtonModJJC, MainButtonModR } from './MainButtonMod';
import { MainCenter } from './MainCenter';
import { MainDailyAdButton } from './MainDailyAdButton';
import { MainExtraEnter } from './MainExtraEnter';
import { MainFlyIcon } from './MainFlyIcon';
import { MainRealm } from './MainRealm';
import { MainTop } from './MainTop';
import { RoleAvatarItem } from './RoleAvatarItem';
import { MainAngelButton, MainMountButton } from './wornButtons';

// The classes of the hub's components; other windows show some of them too.
commonComponents.push(
  ['Main', 'Top', MainTop],
  ['Main', 'Center', MainCenter],
  ['Main', 'Bottom', MainBottom],
  ['Main', 'RoleAvatar', RoleAvatarItem],
  ['Main', 'TopCurrency', Currency],
  ['Main', 'AttrItem', MainAttrItem1],
  ['Main', 'AttrItem2', MainAttrItem2],
  ['Main', 'AttrItem3', MainAttrItem3],
  ['Main', 'Realm', MainRealm],
  ['Main', 'MainExtraEnter', MainExtraEnter],
  ['Main', 'LingShiItem', LingShiWearItem],
  ['Main', 'ButtonAngel', MainAngelButton],
  ['Main', 'ButtonMount', MainMountButton],
  ['Main', 'ButtonMod', MainButtonMod],
  ['Main', 'ButtonModJJC', MainButtonModJJC],
  ['Main', 'ButtonModR', MainButtonModR],
  ['Main', 'BtnTodayShare', MainBtnTodayShare],
  ['Main', 'ButtonDailyAd', MainDailyAdButton],
  ['Main', 'FlyIcon', MainFlyIcon],
  ['Main', 'MainActItem', MainActItem],
  ['Main', 'MainActRightItem', MainActItem],
  ['Main', 'ChatSimpleItem', ChatSimpleItem],
  ['Main', 'ChatSimpletContentCell', ChatSimpletContentCell],
  ['Main', 'ButtonAct', ButtonAct],
  ['Main', 'BtnActRight', ButtonAct],
  ['MainBox', 'BoxShow', MainBoxShow],
  ['MainBox', 'AutoBoxItem', AutoBoxItem],
  ['MainBox', 'ButtonBoxAuto', MainBoxAutoButton],
  ['MainTask', 'TaskItem', MainTaskItem],
  ['MainTask', 'TaskIconItem', TaskIconItem],
);
