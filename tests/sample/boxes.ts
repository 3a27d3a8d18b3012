import Long from 'long';
import { CommonId } from '#framework/enums/CommonId';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { BagData } from '#game/bag/BagData';
import { BOX_STATUS } from '#game/box/BOX_STATUS';
import { BoxData } from '#game/box/BoxData';
import { BoxEquipView } from '#game/box/BoxEquipView';
import { BoxGetWayView } from '#game/box/BoxGetWayView';
import { BoxInfoView } from '#game/box/BoxInfoView';
import { BoxShiZhuangEffectView } from '#game/box/BoxShiZhuangEffectView';
import { BoxTrustView } from '#game/box/BoxTrustView';
import { setBoxLevel } from '#game/box/boxLevel';
import { SetBoxStatus } from '#game/box/boxMachine';
import { FuliBiOpenView } from '#game/box/FuliBiOpenView';
import { MainBoxShow } from '#game/box/MainBoxShow';
import { RoleData } from '#game/role/RoleData';
import { Bindings, commonBindings } from '#platform/ui/Bindings';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIPackage } from '#platform/ui/UIPackage';
import { PB_EquipData, PB_ItemData, PB_SCBoxEquipInfo, PB_SCBoxInfo } from '#proto';
import { ResPath } from '#ui/ResPath';
import { ViewManager } from '#ui/ViewManager';
import type { Group } from './Group';

const windows = {
  BoxEquipView,
  BoxInfoView,
  BoxTrustView,
  BoxGetWayView,
  BoxShiZhuangEffectView,
  FuliBiOpenView,
};

const worn = {
  itemId: 3083,
  equipType: 8,
  hp: 210,
  attack: 120,
  defend: 18,
  speed: 14,
  attrType1: 6,
  attrValue1: 90,
};
const found = {
  itemId: 4085,
  equipType: 8,
  hp: 480,
  attack: 260,
  defend: 18,
  speed: 11,
  attrType1: 8,
  attrValue1: 250,
  attrType2: 16,
  attrValue2: 180,
  scrollEqBuff: 3,
};

/** What the windows of the boxes show: another piece, an empty slot, or a running upgrade by the page's address. */
export const boxes: Group = {
  name: 'Boxes',
  title: '宝箱',
  package: {
    components: {
      Sample: {
        children: {
          ...Object.fromEntries(
            Object.keys(windows).map((name) => [name, `CommonButton/ButtonMidGreen ${name}`]),
          ),
          Place: { is: 'component', size: [500, 460] },
        },
      },
    },
  },
  fill(sample) {
    const query = new URLSearchParams(location.search);
    const level = Number(query.get('level') ?? 3);
    for (const id of [CommonId.Gold, CommonId.Box, 40010]) {
      BagData.Inst().setItemNum(PB_ItemData.create({ itemId: id, num: Long.fromNumber(1234) }));
    }
    RoleData.Inst().SetRoleLevel(Number(query.get('role') ?? 40));
    if (!query.has('empty')) BagData.Inst().SetEquipListInfo(8, PB_EquipData.create(worn));
    const equipInfo = PB_EquipData.create(found);
    BoxData.Inst().GetboxResultData().equip_info = PB_SCBoxEquipInfo.create({ equipInfo });
    const timestamp = query.has('upgrade') ? Math.floor(Date.now() / 1000) + 3700 : 0;
    setBoxLevel(PB_SCBoxInfo.create({ boxLevel: level, buyTimes: 2, levelFetchFlag: 2, timestamp }));
    for (const [name, view] of Object.entries(windows)) {
      sample.getChild(name)!.onClick(() => ViewManager.Inst().OpenView(view));
    }
    showBox(sample.getChild<UIComponent>('Place')!);
  },
};

/** The box of the main screen; each tap opens it or closes it. */
function showBox(place: UIComponent): void {
  const bindings = new Bindings(commonBindings);
  bindings.bind('MainBox', 'BoxShow', MainBoxShow);
  UIPackage.load(ResPath.UIPackage('MainBox'), () => {
    const box = place.addChild(UIPackage.create('MainBox/BoxShow', bindings)) as MainBoxShow;
    const record = BoxData.Inst().GetboxResultData();
    box.InitData();
    HandleCollector.Create().Add(SMDHandle.Create(record, () => box.FlushBoxStatus(), 'box_status'));
    place.onClick(() => {
      const isOpen = BoxData.Inst().GetBoxStatus() === BOX_STATUS.OPENED;
      SetBoxStatus(isOpen ? BOX_STATUS.CLOSEING : BOX_STATUS.OPENING);
    });
  });
}
