const festival = {
  TaskUnComplete: '尚未完成',
  BtnComplete: '领取',
  BtnUnComplete: '暂未达成',
};

/** The titles of the tabs stand in the order of the lists. */
export const AngelFes = { Title: '法阵庆典', TagName: ['法阵升级', '圣装升级'], ...festival };
export const StarMapFes = { Title: '星图庆典', TagName: ['主角星图', '宠物星图'], ...festival };
