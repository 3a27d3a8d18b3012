import { Tween } from '#platform/tween/Tween';
import { UIComponent } from '#platform/ui/UIComponent';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItem } from '../BaseItem';
import { child, RegNodeIofo } from '../nodes';
import { UH } from '../UH';
import { FloatingTextDate, type MarqueeText } from './FloatingTextDate';

/** The share of the band that a line has cleared when the next one may start. */
const clearedShare = 0.7;

export class TopLayerViewMarqueeItem extends BaseItem<MarqueeText> {
  override viewNode = { Desc: child<UIRichText>() };

  override SetData(data: MarqueeText): void {
    super.SetData(data);
    UH.SetText(this.viewNode.Desc, data.desc);
    this.arrangement?.settle();
  }
}

/** The band in which the server's announcements run from right to left. */
export class TopLayerViewMarquee extends UIComponent {
  private readonly viewNode = { BG: child<UIObject>() };
  private readonly pool_list: TopLayerViewMarqueeItem[] = [];
  /** The line that started last has not made room for the next yet. */
  private is_playing = false;
  private rolling_num = 0;
  /** Seconds that a line takes to cross, whatever its length: long ones are faster. */
  private readonly rolling_time = 8;
  private last: TopLayerViewMarqueeItem | undefined;

  override onConstruct(): void {
    RegNodeIofo(this.viewNode, this);
    this.viewNode.BG.visible = false;
  }

  /** Texts have joined the queue. */
  Init(): void {
    if (!this.is_playing) this.ShowRolling();
  }

  private ShowRolling(): void {
    const text = FloatingTextDate.Inst().GetMarqueeQueue();
    this.is_playing = text !== undefined;
    if (text === undefined) return;
    const line = this.PopItem();
    line.SetData(text);
    this.viewNode.BG.visible = true;
    this.rolling_num++;
    this.DoAnimItem(line);
  }

  private DoAnimItem(line: TopLayerViewMarqueeItem): void {
    let makesRoom = false;
    line.setPosition(this.width, Math.round((this.height - line.height) / 2));
    const wait = this.waitFor(line);
    this.last = line;
    new Tween(line)
      .wait(wait)
      .to({ x: -line.width }, this.rolling_time)
      .everyFrame(() => {
        if (makesRoom || line.x + line.width >= this.width * clearedShare) return;
        makesRoom = true;
        this.ShowRolling();
      })
      .call(() => this.PushItem(line))
      .start();
  }

  /** Seconds until the line can start without catching up with the one before: the gap stays when that one leaves. */
  private waitFor({ width }: UIObject): number {
    const { last, rolling_time } = this;
    if (last === undefined) return 0;
    const secondsFor = (way: number, lineWidth: number) => (rolling_time * way) / (this.width + lineWidth);
    const untilGone = secondsFor(last.x + last.width, last.width);
    return Math.max(0, untilGone - secondsFor(this.width * clearedShare, width));
  }

  private PopItem(): TopLayerViewMarqueeItem {
    const line = this.pool_list.pop() ?? this.addChild(this.createLine());
    line.visible = true;
    return line;
  }

  private createLine(): TopLayerViewMarqueeItem {
    return UIPackage.create('TopLayer/MarqueeTextItem', this.bindings) as TopLayerViewMarqueeItem;
  }

  private PushItem(line: TopLayerViewMarqueeItem): void {
    line.visible = false;
    if (this.last === line) this.last = undefined;
    this.pool_list.push(line);
    this.rolling_num--;
    if (this.rolling_num === 0) this.viewNode.BG.visible = false;
  }
}
