import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_GemDrawingData, PB_GemInlayData, PB_SCGemInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { GemDrawMaxLevel } from './GemAtelierConfig';
import type { GemEntry } from './gemLists';
import { noPlace } from './gemPlaces';
import { showDrawingRise } from './showDrawingRise';

/** The whole list of drawings, in place of one drawing's id. */
const allDrawings = -1;

export class GemAtelierFlushInfo {
  /** Grows with what the server tells, except while a one-key inlay runs: then once at its end. */
  @smartdata needflush = 0;
  /** The drawing that changed last, and how often one has. */
  @smartdata oper_draw_id = 0;
  @smartdata draw_changes = 0;
  /** Grows with each choice of a gem to transform into. */
  @smartdata flush_change = 0;
  /** Grows when bought gems arrive for a one-key inlay. */
  @smartdata onekey_change = 0;
}

/** The drawings as the server last told them, with the gems that lie on them. */
export class GemAtelierData extends DataBase {
  readonly flush_info = CreateSMD(GemAtelierFlushInfo);
  /** By drawing id. */
  gem_info: PB_GemDrawingData[] = [];
  /** The drawing for which gems were bought last: they are laid there when they arrive. */
  onekey_drawing: number | undefined;
  /** What a chosen gem is to become. */
  private change_select: GemEntry | undefined;
  private lock_flush = false;
  /** A drawing that rose during the lock, and its level before. */
  private risen: { drawingId: number; from: number } | undefined;

  override onSwitch(): void {
    this.gem_info = [];
    this.onekey_drawing = undefined;
    this.change_select = undefined;
    this.lock_flush = false;
    this.risen = undefined;
    ResetSMD(this.flush_info);
  }

  SetSCGemInfo({ drawingId, drawingList }: Pick<PB_SCGemInfo, 'drawingId' | 'drawingList'>): void {
    if (drawingId === allDrawings) Object.assign(this.gem_info, drawingList);
    else if (drawingList[0] !== undefined) this.setDrawing(drawingId, drawingList[0] as PB_GemDrawingData);
    this.flush();
  }

  /** Windows look at all drawings again. */
  flush(): void {
    if (!this.lock_flush) this.flush_info.needflush++;
  }

  private setDrawing(drawingId: number, drawing: PB_GemDrawingData): void {
    const from = this.gem_info[drawingId]?.level ?? 0;
    this.gem_info[drawingId] = drawing;
    this.flush_info.oper_draw_id = drawingId;
    this.flush_info.draw_changes++;
    if (drawing.level <= from || !ViewManager.Inst().IsOpen('GemAtelierInsetView')) return;
    if (this.lock_flush) this.risen = { drawingId, from };
    else showDrawingRise(drawingId, from);
  }

  /** While it is on, the windows keep what they show; its end shows everything that has come since. */
  ChangeLock(isOn: boolean): void {
    this.lock_flush = isOn;
    if (isOn) return;
    const { risen } = this;
    this.risen = undefined;
    this.flush();
    if (risen !== undefined) showDrawingRise(risen.drawingId, risen.from);
  }

  GetDrawLevel(drawingId: number): number {
    return Math.min(this.gem_info[drawingId]?.level ?? 0, GemDrawMaxLevel);
  }

  IsDrawMax(drawingId: number): boolean {
    return this.GetDrawLevel(drawingId) >= GemDrawMaxLevel;
  }

  /** The drawing's slots, empty ones too: requests name a gem by its slot. */
  GetNetGemInfo(drawingId: number): readonly PB_GemInlayData[] {
    return (this.gem_info[drawingId]?.gemList ?? []) as PB_GemInlayData[];
  }

  HasFreeSlot(drawingId: number): boolean {
    return this.GetNetGemInfo(drawingId).some(({ pos }) => pos === noPlace);
  }

  SetChangeSelect(entry: GemEntry | undefined): void {
    this.change_select = entry;
    this.flush_info.flush_change++;
  }

  GetChangeSelect(): GemEntry | undefined {
    return this.change_select;
  }
}
