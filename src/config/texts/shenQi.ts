/*
 * Provides the artifact feature's texts, grouped by the view or topic that shows them. Colours and
 * outlines are applied once, when the module loads, around patterns that are still unfilled; a
 * value put in later therefore takes the colour of its placeholder. The quality maps share the
 * keys 2, 3 and 6 with `outlines`, so a new quality needs an entry in each of them.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr, RichTextOutLine } from '#framework/helpers/richText';
import type { TextMap } from './TextMap';

/** The qualities that artifacts have, with the outline colour of their texts. */
const outlines = { 2: COLORSTR.Green2, 3: COLORSTR.Blue3, 6: COLORSTR.Yellow2 };

/**
 * In `TimeShow` the waiting time is argument 1 although it comes first in the sentence, and the
 * number of free draws is argument 0. The keys of `ItemNames` are not qualities: 3 means fragments
 * there, but blue in `QuaLevel`.
 */
export const ShenQi = {
  MainName: '神 器',
  MainTitle: '神 器',
  ShenQiTag: {
    Wear: '神器穿戴',
    Roll: '神器抽取',
  },
  ShenQiMain: {
    BtnDrawFree: '免费{0}次',
    TimeShow: RichTextOutLine(
      `${ColorStr('{1}', COLORSTR.Green4)}后获得${ColorStr('{0}', COLORSTR.Green4)}次免费刷新机会`,
      COLORSTR.Yellow2,
    ),
    DrawingTips: '抽奖中',
  },
  ShenQiRecord: {
    TitleShow: '查看记录',
    EnergyNum: '神器能量x{0}',
    ItemName: '获得{0}',
    ItemNames: { 2: '超级翻倍', 3: '神器碎片' } as TextMap,
  },
  ShenQiInfo: {
    NumShow: '碎片：{0}/{1}',
    Max: '已满级',
    NotActive: '未激活',
    NotActiveTips: '暂未激活，无法穿戴',
    WearingTips: '神器{0}已穿戴',
    BtnWear: '穿戴',
    BtnWeard: '已穿戴',
  },
  ShenQiEnergy: {
    DescShow: `神器能量不足，是否用 ${ColorStr('{0}', COLORSTR.Blue2)} 个万能碎片代替升级`,
  },
  ShenQiAttr: {
    QuaLevel: {
      2: RichTextOutLine('绿色品质：Lv.{0}', outlines[2]),
      3: RichTextOutLine('蓝色品质：Lv.{0}', outlines[3]),
      6: RichTextOutLine('橙色品质：Lv.{0}', outlines[6]),
    } as TextMap,
    QuaLevel1: {
      2: '绿色神器总等级：{0}',
      3: '蓝色神器总等级：{0}',
      6: '橙色神器总等级：{0}',
    } as TextMap,
    NextLevel0: '未激活',
    NextLevel: '再升{0}级即可获得属性提升',
    DescShow: {
      2: '绿色品质神器每提升{0}级,{1}',
      3: '蓝色品质神器每提升{0}级,{1}',
      6: '橙色品质神器每提升{0}级,{1}',
    } as TextMap,
  },
  ShenQiEnter: {
    QuaLevel: {
      2: RichTextOutLine('Lv.{0}', outlines[2]),
      3: RichTextOutLine('Lv.{0}', outlines[3]),
      6: RichTextOutLine('Lv.{0}', outlines[6]),
    } as TextMap,
    AttrShow: {
      2: RichTextOutLine('{0}', outlines[2]),
      3: RichTextOutLine('{0}', outlines[3]),
      6: RichTextOutLine('{0}', outlines[6]),
    } as TextMap,
    NotActive: '未激活',
    NoQuaLevel: '暂无加成',
  },
};
