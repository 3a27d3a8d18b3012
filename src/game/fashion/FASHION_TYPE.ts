/** The part of the role that a costume piece covers. */
export enum FASHION_TYPE {
  HU_DUN = 0,
  KAI_JIA = 1,
  WU_QI = 2,
  TOU_KUI = 3,
}
