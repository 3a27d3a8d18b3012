/*
 * Binds each festival to its activity type, texts and table, and tells FestivalData where a task's
 * progress stands in the message.
 */
import { Language } from '#config/Language';
import type { FestivalTaskRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { FestivalData } from './FestivalData';

/** The festival of the angel and its holy attire. */
export class AngelFesData extends FestivalData {
  readonly type = ACTIVITY_TYPE.FaZhenGala;
  readonly texts = Language.AngelFes;
  /**
   * Read at each call, so a table loaded after this object was made is still found.
   */
  protected table = () => Cfg.CfgAngelFesData;
  protected progressIndex = ({ task_id }: FestivalTaskRow) => task_id;
}

/** The festival of the constellations. */
export class StarMapFesData extends FestivalData {
  readonly type = ACTIVITY_TYPE.StarMapGala;
  readonly texts = Language.StarMapFes;
  protected table = () => Cfg.CfgStarMapFesData;
  /**
   * Tasks of one type share a count and differ in their targets.
   */
  protected progressIndex = ({ task_type }: FestivalTaskRow) => task_type;
}
