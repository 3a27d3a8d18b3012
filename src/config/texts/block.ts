/*
 * Holds the texts for the building blocks: choosing a model, filling it, merging blocks and the
 * rewards for full models. They are grouped by view.
 */
import type { TextMap } from './TextMap';

/**
 * QuaDesc skips 4 and QuaColor starts at 1, so a lookup there yields undefined and a reader must
 * allow for it.
 */
export const Block = {
  MainTitle: '积 木',
  BlockModel: {
    EmptyTips: '请先获取图纸',
    QuaShow: '{0}色品质',
  },
  BlockFill: {
    AttrShow: '{0}  +{1}',
    Wu: '无',
    Block0Tips: '当前模型暂未镶嵌',
    BtnWear: '装 备',
    BtnWearing: '装备中',
  },
  BlockCompose: {
    SelNum: '请选中3块积木进行合成',
    SelSame: '请选择相同品质的积木进行合成',
    SelMap: '请选择未镶嵌的积木进行合成',
    MaxMap: '当前积木已达最高等级，无法继续合成',
    ComposeTips: '确定要进行合成吗？当前的合\n成成功率为{0}%，合成\n失败将随机损失一个积木',
    FailTips: '合成失败',
  },
  BlockAchieve: {
    TitleShow: '同时拼满{0}个模型',
    ProgressShow: '({0}/{1})',
    AttrShow: '{0}：+{1}',
  },
  // By quality, counted from green; orange has no blocks.
  QuaDesc: { 0: '优秀', 1: '精良', 2: '稀有', 3: '史诗', 5: '天赐', 6: '神铸' } as TextMap,
  QuaColor: { 1: '红色', 2: '黄色', 3: '蓝色', 4: '绿色' } as TextMap,
  All: '全部',
};
