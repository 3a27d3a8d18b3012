/*
 * Runs the draw wheel: a tap sends a request, and the run that follows moves a frame cell by cell
 * to the drawn ones, adding their gains to the shared shown amounts. goTo chooses the next drawn
 * cell, walkTo steps the frame there, gain counts what it gave, and control returns to goTo until
 * the list is used up. endRun then reads the bag again, so the amounts settle on what is really
 * owned. Walks and pauses share one timer handle, so starting either cancels the one before.
 */
import { Language } from '#config/Language';
import type { ShenQiTurntableRow } from '#config/tables/collections';
import { TimeFormatType } from '#config/time/TimeFormat';
import { ItemColor } from '#framework/enums/ItemColor';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { Timer, type TimerHandle } from '#framework/Timer';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { FlyKind, type MainFlyIcon } from '#game/main/MainFlyIcon';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { canDraw } from './artifacts';
import { WheelCell } from './ShenQiConfig';
import { ShenQiCtrl } from './ShenQiCtrl';
import { ShenQiData } from './ShenQiData';
import type { ShenQiDrawButton } from './ShenQiDrawButton';
import { ShenQiRecordView } from './ShenQiRecordView';
import { amountNodes, showAmounts, shownAmounts } from './shownAmounts';
import { showWheelCell } from './showWheelCell';

const effects = { stop: 4164129, quality: 4169057 };
/** Seconds. */
const stepTime = 0.1;
const pauseTime = 1;
/** The wheel is a square of cells, walked like lines of text. */
const wheel = { columns: 5, cells: 25, x: 160, y: 248, pitch: 120 };
/**
 * Also the first slot of the shard icons: energy flies with slots 0 to 4 and shards with 5 to 9,
 * so the two never take each other's icons.
 */
const mostIcons = 5;
const flyFrom = { x: 200, y: 350 };
const anchor = 'ShenQiDrawBtn';

/** The draw wheel: a frame walks over its cells and stops on each that was drawn. */
export class ShenQiRoll extends BaseItem {
  override viewNode = {
    ...amountNodes(),
    BtnRecord: child<UIObject>(),
    BtnDraw: child<ShenQiDrawButton>(),
    ShowList: child<UIList>(),
    SelShow: child<UIObject>(),
    UIEffectShow: child<UIEffectShow>(),
    TextEffectShow1: child<UIEffectShow>(),
    TextEffectShow2: child<UIEffectShow>(),
    TextEffectShow3: child<UIEffectShow>(),
    ToggleDraw: child<UIButton>(),
    GpTime: child<UIObject>(),
    TimeShow: child<TimeMeter>(),
    RedPointDraw: child<RedPoint>(),
  };
  /** From the request until the last stop. */
  isDrawing = false;
  /**
   * The cell under the frame, from 0 to 24. It is kept between runs, so a new walk sets out from
   * the last stop.
   */
  private drawIndex = 0;
  private timer: TimerHandle | undefined;
  /**
   * Filled when a slot is first needed and reused by later gains.
   */
  private readonly icons: MainFlyIcon[] = [];

  InitData(): void {
    const { BtnRecord, BtnDraw, ShowList, SelShow, UIEffectShow } = this.viewNode;
    this.drawIndex = 0;
    this.isDrawing = false;
    SelShow.visible = false;
    UIEffectShow.visible = false;
    BtnRecord.onClick(() => ViewManager.Inst().OpenView(ShenQiRecordView));
    BtnDraw.onClick(this.onDraw, this);
    ShowList.SetData(ShenQiData.Inst().GetShenQiShowAllList(), showWheelCell);
    hooks.guideAnchor(anchor, BtnDraw);
  }

  Flush(): void {
    this.FlushAmounts();
    this.flushFree();
  }

  FlushAmounts(): void {
    showAmounts(this.viewNode);
  }

  private flushFree(): void {
    const { BtnDraw, RedPointDraw, GpTime, TimeShow } = this.viewNode;
    const data = ShenQiData.Inst();
    // With 3 free draws allowed and 1 left, used is 2 and the countdown to the next day shows.
    // With all 3 left it is 0, and there is nothing to wait for.
    const used = data.CfgOtherShenQiFreeRaffle() - data.freeTimes;
    BtnDraw.Flush();
    RedPointDraw.SetNum(canDraw());
    GpTime.visible = used > 0;
    // Comes before the early return, so that a countdown from an earlier flush doesn't run on in
    // the hidden group.
    TimeShow.CloseCountDownTime();
    if (used <= 0) return;
    // The second value puts a literal {0} back into the text, so the meter receives it with a
    // placeholder still in place.
    const text = Format(Language.ShenQi.ShenQiMain.TimeShow, used, '{0}');
    TimeShow.StampTime(() => TimeCtrl.Inst().tomorrowStarTime, TimeFormatType.TYPE_TIME_0, text);
  }

  private onDraw(): void {
    if (this.isDrawing) {
      PublicPopupCtrl.Inst().Center(Language.ShenQi.ShenQiMain.DrawingTips);
      return;
    }
    const data = ShenQiData.Inst();
    const before = data.ResultData.DrawInfo;
    // Compares the objects, not their contents: a new DrawInfo counts as the answer even if it
    // holds the same cells as the last one.
    const isDrawn = () => data.ResultData.DrawInfo !== before;
    const send = () => {
      // Set before the request goes out, because the view leaves the shown amounts alone while
      // this is true. A bag change that arrives before the run would otherwise overwrite them.
      this.isDrawing = true;
      // A draw that isn't free takes its price from the shown energy at once; the bag itself isn't
      // touched. If the bag can't pay, nothing is deducted, but the request is still sent.
      if (data.freeTimes === 0 && canDraw()) shownAmounts.energy -= data.CfgOtherShenQiLotteryCost();
      this.FlushAmounts();
      ShenQiCtrl.Inst().SendShenQiReqDraw();
    };
    askOnce('artifact draw', data.ResultData, isDrawn, send, (isTrue) => {
      // No run follows a failed request, so the flag is cleared here, and reading the bag again
      // undoes the early deduction. After a success the run's last stop does both.
      if (!isTrue && !this.isDisposed) this.endRun();
    });
  }

  // ---- a run over the drawn cells

  StartDraw(): void {
    // Set again for a run that starts from a DrawInfo change without a tap on this button.
    this.isDrawing = true;
    this.goTo(0);
  }

  /**
   * The first entry is walked to at once, later ones after a pause, and numbers from 25 up are
   * skipped. For the cells 7, 30 and 3 the frame walks to 7, passes over 30, waits a second, walks
   * to 3 and ends the run.
   */
  private goTo(entry: number): void {
    const cells = ShenQiData.Inst().ResultData.DrawInfo.cellList;
    const cell = cells[entry];
    if (cell === undefined) {
      this.endRun();
      // Has to follow endRun, which stops the timer and would cancel this pause too.
      if (this.viewNode.ToggleDraw.selected) this.after(pauseTime, () => this.drawAgain());
    } else if (cell >= wheel.cells) this.goTo(entry + 1);
    else if (entry === 0) this.walkTo(cell, entry);
    else this.after(pauseTime, () => this.walkTo(cell, entry));
  }

  /** The player may have decided otherwise during the pause, or drawn already. */
  private drawAgain(): void {
    if (this.viewNode.ToggleDraw.selected && !this.isDrawing) this.onDraw();
  }

  private walkTo(cell: number, entry: number): void {
    const { SelShow, UIEffectShow } = this.viewNode;
    const step = () => {
      // Moves before it compares, so a cell drawn twice in a row takes a full lap of 25 steps,
      // about 2.5 seconds. From 7 to 3 the frame wraps after 24 and needs 21 steps.
      this.drawIndex = (this.drawIndex + 1) % wheel.cells;
      // Cell 7 is in column 2 of row 1, which gives x = 160 + 120 * 2 = 400 and y = 248 + 120 * 1
      // = 368.
      const x = wheel.x + wheel.pitch * (this.drawIndex % wheel.columns);
      const y = wheel.y + wheel.pitch * Math.floor(this.drawIndex / wheel.columns);
      for (const mark of [SelShow, UIEffectShow]) mark.setPosition(x, y);
      if (this.drawIndex !== cell) return;
      UIEffectShow.StopEff(effects.stop);
      UIEffectShow.PlayEff(effects.stop);
      const row = ShenQiData.Inst().CfgShenQiInfoByCell(cell);
      // Counted before goTo, since after the last cell goTo reads the bag, and a gain added on top
      // of that would show twice.
      if (row !== undefined) this.gain(row);
      this.goTo(entry + 1);
    };
    SelShow.visible = true;
    UIEffectShow.visible = true;
    this.stopTimer();
    // Repeats until goTo stops it, either through the pause before the next walk or through
    // endRun.
    this.timer = Timer.Inst().AddRunTimer(step, stepTime, undefined, false);
  }

  /**
   * Every cell adds its energy, and a shard cell adds its pram as universal shards as well. An
   * artifact only plays the effect of its colour, and a colour that isn't in the table plays none.
   */
  private gain(row: ShenQiTurntableRow): void {
    const { TextEffectShow1, TextEffectShow2, TextEffectShow3 } = this.viewNode;
    const data = ShenQiData.Inst();
    const marks: Record<number, UIEffectShow | undefined> = {
      [ItemColor.Green]: TextEffectShow1,
      [ItemColor.Blue]: TextEffectShow2,
      [ItemColor.Orange]: TextEffectShow3,
    };
    if (row.type === WheelCell.Artifact) {
      marks[row.color]?.StopAllEff();
      marks[row.color]?.PlayEff(effects.quality);
    }
    shownAmounts.energy += row.shenqi_energy;
    this.fly(0, row.shenqi_energy, data.CfgOtherShenQiEnergyId());
    if (row.type === WheelCell.Shards) {
      shownAmounts.chips += row.pram;
      this.fly(mostIcons, row.pram, data.CfgOtherShenQiChip());
    }
    this.FlushAmounts();
    AudioManager.Inst()?.Play(AudioTag.JinBi);
  }

  /** An amount flies as up to five icons that show an equal share. */
  private fly(slot: number, amount: number, itemId: number): void {
    // An amount of 23 flies as five icons of 4, and 3 as three icons of 1. The shares may add up
    // to less than the amount, which doesn't matter to the totals, as gain adds the full number
    // itself.
    const share = Math.max(1, Math.floor(amount / mostIcons));
    const icon = String(Item.GetIconId(itemId));
    for (let index = slot; index < slot + Math.min(mostIcons, amount); index++) {
      this.icons[index] ??= this.addChild(UIPackage.create('Main/FlyIcon')) as MainFlyIcon;
      this.icons[index]!.PlayTween(FlyKind.Coin, share, flyFrom.x, flyFrom.y, icon, true);
    }
  }

  private endRun(): void {
    this.stopTimer();
    this.isDrawing = false;
    shownAmounts.readBag();
    this.Flush();
  }

  private after(seconds: number, callback: () => void): void {
    this.stopTimer();
    this.timer = Timer.Inst().AddRunTimer(callback, seconds, 1, false);
  }

  private stopTimer(): void {
    Timer.Inst().CancelTimer(this.timer);
  }

  override onDestroy(): void {
    super.onDestroy();
    // A walk or pause that outlived the item would go on calling into its destroyed nodes.
    this.stopTimer();
    hooks.guideAnchor(anchor, null);
  }
}
