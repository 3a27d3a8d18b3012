export const ClothAchievementConfig = {
  ReqType: {
    /** Activates a row of the ladder. */
    active: 0,
    info: 1,
  },
} as const;
