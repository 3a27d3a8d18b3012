import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { clock } from '#platform/clock';

/** A short notice that rises in the middle of the screen. */
export interface FloatText {
  /** May carry rich-text markup. */
  desc: string;
  /** Shows an arrow: above 0 the green one that rises, else the red one that falls. */
  arrow?: number;
}

/** One with the time at which it was told, in milliseconds since the start. */
export interface ToldText extends FloatText {
  time: number;
}

/** Milliseconds within which a gain and the window that celebrates it come together. */
const together = 300;

export interface MarqueeText {
  desc: string;
}

class FloatResult {
  /** Changes with every text that joins the queue. */
  @smartdata val = 0;
  /** Gains that were told before this time are over. */
  @smartdata gainsEnd = 0;
  readonly result: ToldText[] = [];
}

class WaitInfo {
  @smartdata desc = '';
}

class MarqueeInfo {
  /** Grows with every text that joins the queue. */
  @smartdata flush = 0;
  readonly list: MarqueeText[] = [];
}

const countedChanges = 10;

/** What waits to be shown on the top layer, and the text of the wait mask. It outlives a change of the role. */
export class FloatingTextDate extends DataBase {
  readonly resultData = CreateSMD(FloatResult);
  readonly waitData = CreateSMD(WaitInfo);
  readonly marqueeData = CreateSMD(MarqueeInfo);

  GetFloatText(): FloatResult {
    return this.resultData;
  }

  AddFloatText(text: FloatText): void {
    this.resultData.result.push({ ...text, time: clock.sinceStart });
    this.FlushVal();
  }

  FlushVal(): void {
    const { val } = this.resultData;
    this.resultData.val = val < countedChanges ? val + 1 : 0;
  }

  /** What the player has gained is told over the window in which that was, not over the title of the next one. */
  EndGains(): void {
    const { result } = this.resultData;
    this.resultData.gainsEnd = clock.sinceStart - together;
    result.splice(0, result.length, ...result.filter((text) => !this.isOver(text)));
  }

  isOver({ arrow, time }: ToldText): boolean {
    return arrow !== undefined && time < this.resultData.gainsEnd;
  }

  /** Takes the text that has waited longest. */
  GetFloatQuene(): ToldText | undefined {
    return this.resultData.result.shift();
  }

  get WaitData(): WaitInfo {
    return this.waitData;
  }

  get WaitDesc(): string {
    return this.waitData.desc;
  }
  set WaitDesc(desc: string) {
    this.waitData.desc = desc;
  }

  AddMarqueeInfo(text: MarqueeText): void {
    this.marqueeData.list.push(text);
    this.marqueeData.flush++;
  }

  GetMarqueeQueue(): MarqueeText | undefined {
    return this.marqueeData.list.shift();
  }
}
