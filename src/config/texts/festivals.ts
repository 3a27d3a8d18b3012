const festival = {
  TaskUnComplete: '尚未完成',
  BtnComplete: '领取',
  BtnDone: '已领取',
  BtnUnComplete: '暂未达成',
  GiftLimit: ['{0}', '{0}', '日限购：{0}', '限购：{0}'],
  Offset: '折',
  LimitBuyFull: '购买次数已用完',
};

export const AngelFes = {
  Title: '法阵庆典',
  TagName: ['法阵升级', '圣装升级', '超值折扣'],
  ...festival,
};

export const StarMapFes = {
  Title: '星图庆典',
  TagName: ['主角星图', '宠物星图', '星图提升'],
  ...festival,
  BtnFree: '免费',
};
