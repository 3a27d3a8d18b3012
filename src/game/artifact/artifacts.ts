import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { ShenQiActivationAttRow, ShenQiTurntableRow, ShenQiTypeRow } from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { FunOpen } from '#game/unlocks/FunOpen';
import { artifactQualities } from './ShenQiConfig';
import { ShenQiData } from './ShenQiData';

const levelOf = (id: number): number => ShenQiData.Inst().GetShenQiInfoById(id).level;

export const levelText = (level: number): string =>
  level > 0 ? `Lv.${level}` : Language.ShenQi.ShenQiInfo.NotActive;

/**
 * The row that describes an artifact as it is; one that isn't active is shown as it will be, one above the highest
 * known level as it is there.
 */
export function presentRow(id: number): ShenQiTypeRow | undefined {
  const level = Math.max(1, levelOf(id));
  return Cfg.CfgShenQiData?.shenqi_type.findLast((row) => row.id === id && row.level <= level);
}

/** What the next level of an artifact takes; nothing at the highest. */
export function nextStep(id: number) {
  const data = ShenQiData.Inst();
  const { level, num } = data.GetShenQiInfoById(id);
  const row = data.CfgShenQiInfoByIdLevel(id, level + 1);
  if (row === undefined) return undefined;
  const missing = Math.max(0, row.exp - num);
  // Universal shards strengthen an artifact but don't wake one.
  const chips = level > 0 ? Item.GetNum(data.CfgOtherShenQiChip()) : 0;
  return { row, owned: num, missing, isCovered: chips >= missing };
}

// ---- the collection

/** The levels of all artifacts of a quality together. */
export function GetShenQiQuaLevel(quality: number): number {
  return ShenQiData.Inst()
    .artifactCells.filter(({ color }) => color === quality)
    .reduce((sum, { pram }) => sum + levelOf(pram), 0);
}

/** Whether every artifact of a quality has reached its highest level. */
export function isQualityFull(quality: number): boolean {
  const cells = ShenQiData.Inst().artifactCells.filter(({ color }) => color === quality);
  return cells.every(({ pram }) => nextStep(pram) === undefined);
}

/** What the levels of a quality add, and how many more add something again. */
export function collectionBonus({ type, jihuo_att, up_att, level_interval }: ShenQiActivationAttRow) {
  const total = GetShenQiQuaLevel(type);
  const [first] = jihuo_att;
  const [step] = up_att;
  const steps = Math.floor(total / level_interval);
  const perLevel = first?.add ?? 0;
  const value = steps > 0 ? perLevel * (level_interval - 1) + (step?.add ?? 0) * steps : perLevel * total;
  return { total, type: step?.type ?? 0, value, missing: level_interval - (total % level_interval) };
}

export const bonusText = ({ type, value }: { type: number; value: number }): string =>
  `${AttrListName[type]}+${AttrHelper.Percent(type, value)}`;

/** Every artifact: the active ones first, then by quality and name. */
export function GetShenQiShowWeaponsList(): ShenQiTurntableRow[] {
  const data = ShenQiData.Inst();
  const name = ({ pram }: ShenQiTurntableRow) => data.CfgShenQiInfoById(pram)?.name ?? '';
  const ordered = artifactQualities.flatMap((quality) =>
    data.artifactCells
      .filter(({ color }) => color === quality)
      .sort((a, b) => name(a).localeCompare(name(b), 'zh-CN')),
  );
  const isActive = ({ pram }: ShenQiTurntableRow) => levelOf(pram) > 0;
  return [...ordered.filter(isActive), ...ordered.filter((cell) => !isActive(cell))];
}

// ---- red dots

/** A free draw waits, or the bag pays for one. */
export function canDraw(): boolean {
  const data = ShenQiData.Inst();
  return data.freeTimes > 0 || Item.GetNum(data.CfgOtherShenQiEnergyId()) >= data.CfgOtherShenQiLotteryCost();
}

function redNum(isDue: () => boolean): number {
  if (!FunOpen.Inst().GetFunIsOpen(Mod.ShenQi.Main).is_open) return 0;
  return Number(CoreCrisisData.Inst().GetCoreRed(CoreCrisisType.ShenQi) > 0 || isDue());
}

export const GetShenQiWearRedNum = (): number =>
  redNum(() => ShenQiData.Inst().artifactCells.some(({ pram }) => nextStep(pram)?.isCovered));

export const GetShenQiRollRedNum = (): number => redNum(canDraw);
