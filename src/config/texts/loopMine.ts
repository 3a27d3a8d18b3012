/**
 * Holds the texts for the treasure draws, their rewards, records and refresh.
 */
export const LoopMine = {
  MainTitle: '夺宝',
  Title: '夺 宝',
  BtnTitle: '夺宝{0}次',
  TagName: ['初级夺宝', '高级夺宝'],
  ItemLackError: '道具不足',
  ItemLast: '剩余:{0}次',
  RewardGot: '该奖励已获得',
  RewardLackNum: '再夺宝{0}次可领取',
  RecordTitle: '夺宝记录',
  RecordCell: '{0}获得了{1}',
  NeedReflush: '奖池已清空，请刷新',
};
