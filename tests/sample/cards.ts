import { adEquityComponents } from '#game/offer/adequity/AdEquityView';
import { EmperorImproveData } from '#game/offer/emperor/EmperorImproveData';
import { EmperorImproveView } from '#game/offer/emperor/EmperorImproveView';
import { ForeverCardData } from '#game/offer/forevercard/ForeverCardData';
import { foreverCardComponents } from '#game/offer/forevercard/ForeverCardView';
import { KnightCardData } from '#game/offer/knightcard/KnightCardData';
import { KnightCardView } from '#game/offer/knightcard/KnightCardView';
import { MonthlyCardData } from '#game/offer/monthlycard/MonthlyCardData';
import { monthlyCardComponents } from '#game/offer/monthlycard/MonthlyCardView';
import { RoleData } from '#game/role/RoleData';
import type { UIComponent } from '#platform/ui/UIComponent';
import {
  PB_RaMonthCardData,
  PB_SCRaAdvertisementEquityInfo,
  PB_SCRaMonthCardInfo,
  PB_SCRaZhongShenCardData,
  PB_SCRaZhongShenCardInfo,
} from '#proto';
import { makePanel } from '#tests/fixtures/panels';
import type { ExtendCfg } from '#ui/BaseView';
import { ViewManager } from '#ui/ViewManager';
import type { Group } from './Group';

const windows = { 骑士之证: KnightCardView, 帝王提升: EmperorImproveView };

/** The pages of the activity hubs: the package that each stands in, and its classes. */
const panels: Record<string, [packageName: string, components: ExtendCfg[]]> = {
  MonthlyCardView: ['Serveractivity', monthlyCardComponents],
  ForeverCardView: ['MoreServer', foreverCardComponents],
  AdEquityView: ['Serveractivity', adEquityComponents],
};

export const cards: Group = {
  name: 'Cards',
  title: '月卡与特权',
  package: {
    components: {
      Sample: {
        children: {
          ...Object.fromEntries(
            Object.keys(windows).map((name) => [name, `CommonButton/ButtonMidGreen ${name}`]),
          ),
          ...Object.fromEntries(
            Object.keys(panels).map((name) => [name, { is: 'component', size: [760, 1130] }]),
          ),
        },
      },
    },
  },
  fill(sample) {
    RoleData.Inst().SetRoleLevel(80);
    const cardList = [0, 1].map((cardType) =>
      PB_RaMonthCardData.create({ cardType, haveDays: cardType * 29 }),
    );
    MonthlyCardData.Inst().SetMonthlyCardInfo(PB_SCRaMonthCardInfo.create({ cardList }));
    ForeverCardData.Inst().SetForeverCardInfo(
      PB_SCRaZhongShenCardInfo.create({ cardList: [PB_SCRaZhongShenCardData.create()] }),
    );
    KnightCardData.Inst().SetRaAdvertisementEquityInfo(
      PB_SCRaAdvertisementEquityInfo.create({
        onlineTime: 700,
        fetchFlag: 2,
        refreshTime: Math.floor(Date.now() / 1000) + 30_000,
      }),
    );
    EmperorImproveData.Inst().SetEmperorImproveLevel(4);
    for (const [name, view] of Object.entries(windows)) {
      sample.getChild(name)!.onClick(() => ViewManager.Inst().OpenView(view, undefined, true));
    }
    for (const [name, [packageName, components]] of Object.entries(panels)) {
      const place = sample.getChild<UIComponent>(name)!;
      makePanel(packageName, components, (panel) => place.addChild(panel));
    }
  },
};
