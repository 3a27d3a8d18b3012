/** Marks of the platform that a few features ask for; set at launch. */
export const GAME_PLANT = { WEB: false, KUAISHOU: false, QQ: false };
