/*
 * Holds the texts for the spirits: drawing, upgrading, placing them in a fight and filtering the
 * list. ItemDescMore numbers its placeholders from {0} again, so it is filled on its own before it
 * joins the name given to ItemDescShow1 or ItemDescShow2.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

/**
 * Shared so that both filters keep one order, but their indices differ: the third field is 2 in
 * CbField, where "all" comes last, and 3 in CbFieldBox, where "any" comes first.
 */
const FIELDS = ['乱气', '奈落', '天光', '雾水', '业火'];

/** `numTip0` counts what does not suffice, `numTip1` what does. */
export const LingShi = {
  MainTitle: '灵 使',
  LevelShow: 'Lv.{0}',
  BtnFree: '免费获取',
  RateTitle: '奖池概率',
  ActiveTips: '灵使未激活',
  Draw1Tips: '单抽消耗{0}, 是否确认抽卡？',
  Draw10Tips: '十连消耗{0}, 是否确认抽卡？',
  LeftTips:
    `再抽取${ColorStr('{0}', COLORSTR.Green3)}次即可获得` + `${ColorStr('SSR', COLORSTR.Yellow1)}品质灵使`,
  Draw1: '单抽',
  Draw10: '十连',
  DrawGetNew: '{0}成为了伙伴！',
  DrawGetOld: '{0}转化为{1}！',
  DrawGetItem: '您获得了{0}x{1}！',
  TitleUpLevel: '灵使升级',
  TitleUpStar: '灵使升星',
  WearIndex: '{0}号位',
  BtnUp: '进 阶',
  BtnUpMax: '已满级',
  numTip0: `${ColorStr('{0}', COLORSTR.Red5)}/{1}`,
  numTip1: `${ColorStr('{0}', COLORSTR.Yellow2)}/{1}`,
  BtnFight0: '上阵灵使',
  BtnFight1: '下阵灵使',
  BtnFight2: '替换灵使',
  ItemDescShow1: `{0}不足，是否用 ${ColorStr('{1}', COLORSTR.Blue2)} 个{2}代替升级`,
  ItemDescShow2: `{0}不足，是否用 ${ColorStr('{1}', COLORSTR.Blue2)} 个{2}代替升星`,
  /** For each further material, behind the first one's name. */
  ItemDescMore: `和 ${ColorStr('{0}', COLORSTR.Blue2)} 个{1}`,
  FieldActive: '{0}已激活',
  FieldClod: '{0}已冻结',
  BtnUp1: '强 化',
  BtnUp2: '突 破',
  CbCondition: ['最高星级', '最高等级', '最新获取'],
  CbField: [...FIELDS, '全部'],
  CbStar: ['5星', '4星', '3星', '2星', '1星', '0星', '全部'],
  CbFieldBox: ['任意', ...FIELDS],
};
