/** The hearts that limit how far a growth system rises; index 0 is none. */
export const CoreCrisis = {
  CoreName: ['', '坐骑之心', '法阵之心', '宝石之心', '星图之心', '铭文之心', '神器之心'],
  CoreLimitTips: '{0}等级不足',
  CoreLimitForGemTips: '{0}等级不足，无法继续镶嵌',
  MaxTip: '已达最大等级',
};

export const LimitCoreDraw = {
  FreeLimitTime: '剩余{0}次',
};
