/*
 * Holds the texts for the digging game: maps, orders, the handbook, collectibles, the showcase and
 * tool upgrades. Fixed wording is coloured at load, and the placeholders inside it wait for their
 * values. Tables cast to TextMap make a missing code show up as undefined in the type, so readers
 * have to handle it.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr, RichTextOutLine } from '#framework/helpers/richText';
import type { TextMap } from './TextMap';

/**
 * A coloured placeholder shared by the conditions of FishMap and FishToolUp, so their numbers look
 * alike. The name does not clash with the type number, since types and values have separate
 * namespaces.
 */
const number = ColorStr('{0}', COLORSTR.Blue2);

/**
 * The tables number the same finds differently: relic treasure is 2 in BoxTypeShows but 3 in
 * FishBoxUp.AttrShows, which starts at 1 and has no collectibles. The two ConditionShow tables
 * agree in kind from 0 to 4, and only FishMap has 5, for adventure stages. The keys of
 * WaBaoFailReason need brackets because a bare negative number is no valid property name.
 * CostNumEnough puts one colour around both numbers, while CostNumNotEnough marks just the owned
 * amount red.
 */
export const Fish = {
  MainName: '考古',
  MainTitle: '考 古',
  TabToolUpLevel: '强 化',
  TabToolUpGrade: '突 破',
  ZhuShi: '注释：',
  BoxTypeShows: { 0: '远古化石', 1: '珍稀矿石', 2: '遗迹宝物', 3: '地底生物', 4: '收藏品' } as TextMap,
  // By the negative result of a dig that found nothing.
  WaBaoFailReason: {
    [-3]: '很遗憾，这里空无一物',
    [-2]: '地质太硬，强度无法突破',
    [-1]: '宝物被人抢走啦',
  } as TextMap,
  FishMain: {
    OrderProgressShow: '{0}/{1}',
  },
  FishOrder: {
    OrderProgressShow: '{0}/{1}',
    TimeShow:
      `${RichTextOutLine(ColorStr('{0}', COLORSTR.Green1), COLORSTR.Green2)} ` +
      RichTextOutLine(ColorStr('后自动刷新订单', COLORSTR.Yellow1), COLORSTR.Yellow2),
    DescShow: '获得{0}个{1}',
    GetTips: '获得{0} x{1}',
  },
  FishMap: {
    MapGo: '前往',
    MapLock: '暂未解锁',
    MapUnLock: '解锁',
    ConditionShow: {
      0: `等级达到${number}级`,
      1: `挖到${number}个化石`,
      2: `挖到${number}个矿石`,
      3: `挖到${number}个宝物`,
      4: `挖到${number}个生物`,
      5: `冒险通关${number}关`,
    } as TextMap,
    ProgressShow: '<color=#{0}>{1}</color>/{2}',
    ArrowNextLock: '前置场景未解锁',
  },
  FishHandbook: {
    ProgressShow: '已解锁：{0}/{1}',
  },
  FishCollectReward: {
    AttrShow: '{0}：+{1}',
    CurLevel: '等级：{0}',
    CostNumEnough: ColorStr('{0}/{1}', COLORSTR.Green3),
    CostNumNotEnough: `${ColorStr('{0}', COLORSTR.Red1)}${ColorStr('/{1}', COLORSTR.Yellow2)}`,
    TitleShows: { 0: '收藏品', 1: '海底洞穴', 2: '森林洞穴', 3: '回声洞穴' } as TextMap,
    UpSucc: '升级成功',
    ActiveSucc: '激活成功',
    BtnActive: '激活',
    BtnActived: '已激活',
  },
  FishSetting: {
    // By quality, counted from green.
    QuaDesc: {
      0: '优秀及以上',
      1: '精良及以上',
      2: '稀有及以上',
      3: '史诗及以上',
      4: '传奇及以上',
      5: '天赐及以上',
      6: '神铸及以上',
    } as TextMap,
    StopSucc: '停止成功',
    PrivilegeTip: '激活{0}开启',
    PrivilegeTip2: `激活${ColorStr('{0}', COLORSTR.Yellow3)}即可开启自动考古`,
    SpeedTitle: '开启{0}倍速挖宝',
  },
  FishGet: {
    AttrShow: '{0} +{1}',
  },
  FishBox: {
    AttrShow: '{0}：{1}',
    NextTips: '展柜升级到{0}级解锁',
  },
  FishBoxUp: {
    LevelCur: '当前等级：{0}',
    LevelNext: '下一等级：{0}',
    unit: '个',
    Buy: '购买',
    AttrShows: { 1: '远古化石：', 2: '珍稀矿石：', 3: '遗迹宝物：', 4: '地底生物：' } as TextMap,
    NeddTime: `时间：${ColorStr('{0}', COLORSTR.Green1)}`,
    TimeShow: RichTextOutLine(ColorStr('{0}', COLORSTR.Yellow1), COLORSTR.Yellow2),
    CanUpTips: '展柜可以升级了',
  },
  FishToolUp: {
    LevelShow: '{0}阶{1}级',
    MaxLevel: '已达到最大等级',
    TaskUpNo: '未达到当前等级上限\n无法进行突破',
    ConditionShow: {
      0: `等级达到${number}级`,
      1: `挖到${number}个远古化石`,
      2: `挖到${number}个珍稀矿石`,
      3: `挖到${number}个遗迹宝物`,
      4: `挖到${number}个地底生物`,
    } as TextMap,
    UpLevelSucc: '强化成功',
    UpLevelFail: '突破到{0}阶可继续强化',
    UpGradeSucc: '突破成功',
  },
  FishInfo: {
    RecordShow: '历史大小：{0}厘米',
  },
  WaBaoingTips: '挖宝中，请稍候！',
  ItemTypeName: { 0: '矿物大小', 1: '幸运', 2: '强度', 3: '防盗', 4: '售卖价格' } as TextMap,
};
