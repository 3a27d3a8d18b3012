import { TimeFormatType } from '#config/time/TimeFormat';
import { CommonId } from '#framework/enums/CommonId';
import { BagData } from '#game/bag/BagData';
import type { AttrItem } from '#game/widgets/AttrItem';
import type { CommonComboBox } from '#game/widgets/CommonComboBox';
import type { Currency, Currency2 } from '#game/widgets/Currency';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RoleTitleItem1 } from '#game/widgets/RoleTitleItem';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import { PB_ItemData } from '#proto';
import type { Group } from './Group';

const badges = [0, 59000, 59005, 59012, 59020, 59026];

export const widgets: Group = {
  name: 'Widgets',
  title: '小部件',
  package: {
    components: {
      Sample: {
        children: {
          Gold: 'CommonCurrency/Currency',
          Diamond: 'CommonCurrency/Currency2',
          Price: 'CommonCurrency/Currency3',
          ...Object.fromEntries(badges.map((id) => [`Small${id}`, 'CommonItem/RoleTitleItemSmall'])),
          Big0: 'CommonItem/RoleTitleItemBig',
          Big1: 'CommonItem/RoleTitleItemBig',
          Power: 'CommonItem/CapItem',
          Power3: 'CommonItem/CapItem3',
          PowerBig: 'CommonItem/CapBigItem',
          Time: 'CommonWidgets/TimeMeter',
          Days: 'CommonWidgets/TimeMeter',
          Options: 'CommonComboBox/CommonComboBox',
          Attrs: 'CommonItem/AttrItem',
          NoAttrs: { is: 'CommonItem/AttrItem', size: [600, 300] },
        },
      },
    },
  },
  fill(sample) {
    const of = <T>(name: string) => sample.getChild(name) as unknown as T;
    BagData.Inst().setItemNum(PB_ItemData.create({ itemId: CommonId.Gold, num: 1_234_567 as never }));
    of<Currency>('Gold').SetCurrencyId(CommonId.Gold);
    of<Currency>('Diamond').SetCurrencyId(CommonId.Diamond);
    of<Currency2>('Price').SetCurrencyId(CommonId.Box, 680);
    for (const id of badges) of<RoleTitleItem1>(`Small${id}`).SetData({ title: id, level: 7 });
    of<RoleTitleItem1>('Big0').SetData({ title: 59020, level: 12 });
    of<RoleTitleItem1>('Big1').SetData({});
    of<MainCapItem>('Power').SetData(9_876_543);
    of<MainCapItem>('Power3').SetData('12.5W');
    of<MainCapItem>('PowerBig').SetData(1_024_768);
    of<TimeMeter>('Time').TotalTime(3725, undefined, '剩余 {0}');
    of<TimeMeter>('Days').TotalTime(200_000, TimeFormatType.TYPE_TIME_3);
    const options = of<CommonComboBox>('Options');
    options.items = ['白色以上', '蓝色以上', '紫色以上'];
    options.items_rich = [undefined, '#3f84d8', '#a040d0'];
    of<AttrItem>('Attrs').SetData([
      { type: 3, add: 1200 },
      { type: 1, add: 56_000, lingshi_attrs: new Map([[1, 2000]]) },
      { type: 7, add: 350, lingshi_attrs: new Map([[7, -1000]]) },
      { type: 2, add: 4300 },
    ]);
    of<AttrItem>('NoAttrs').SetData([]);
  },
};
