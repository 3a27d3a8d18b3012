/*
 * Draws the list cells of the turntable page: the tab of a wheel, a reward for many draws and a
 * line of the log. Each gets its row through SetData and looks up the rest in FuliTurntableData.
 * The cells watch nothing themselves, so the page has to set its lists again after a change. A
 * claim leaves through FuliTurntableCtrl.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { showClaim } from '#game/widgets/claimShow';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { FuliTurntableCtrl } from './FuliTurntableCtrl';
import { FuliTurntableData, type TurntableCell, type WelfareRow } from './FuliTurntableData';
import { FuliTurntableReqType } from './FuliTurntableReqType';

/** The tab of one wheel. */
export class BtnFuliTurn extends BaseItemGB<number> {
  override viewNode = { Name: child<UIText>(), SelectName: child<UIText>(), RedPoint: child<RedPoint>() };

  override SetData(wheel: number): void {
    super.SetData(wheel);
    const { Name, SelectName, RedPoint } = this.viewNode;
    for (const field of [Name, SelectName]) UH.SetText(field, Language.FuliTurntable.Name[wheel] ?? '');
    RedPoint.SetNum(FuliTurntableData.Inst().GetRedByType(wheel));
  }
}

/** A reward for many draws. */
export class FuliWelfareItem extends BaseItem<WelfareRow> {
  override viewNode = {
    Cell: child<ItemCell>(),
    Num: child<UIText>(),
    EffectShow: child<UIEffectShow>(),
    RedPoint: child<RedPoint>(),
    Click: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The row is read at the tap, since SetData may have given this cell another one.
    this.viewNode.Click.onClick(() => {
      const { turntable_type, seq } = this.GetData();
      const data = FuliTurntableData.Inst();
      // The key holds wheel and seq, which keeps the claims of different rewards apart. Two values
      // are compared, because a new round may clear the flag again; the grown fetchTimes then
      // still shows that the claim went through.
      askChange(
        `turntable reward ${turntable_type} ${seq}`,
        data.ResultData,
        // The last reward begins a new round.
        () => [data.GetTurntableInfo(turntable_type)?.fetchTimes, data.IsWelfareFetch(turntable_type, seq)],
        () => FuliTurntableCtrl.Inst().SendReq(FuliTurntableReqType.Fetch, turntable_type, seq),
      );
    });
  }

  override SetData(row: WelfareRow): void {
    super.SetData(row);
    const { Cell, Num, EffectShow, RedPoint, Click } = this.viewNode;
    const data = FuliTurntableData.Inst();
    // Due means reached and not yet fetched. Red point, tap area and effect all follow it, so a
    // reward can be tapped only while it is due. GetWelfareRed uses seq as the position among the
    // wheel's rows, so the table must keep them in that order.
    const isDue = data.GetWelfareRed(row.turntable_type, row.seq) > 0;
    const is_gray = data.IsWelfareFetch(row.turntable_type, row.seq);
    Cell.SetData(Item.Create(row.reward[0]!, { is_num: true, is_gray }));
    UH.SetText(Num, row.num);
    RedPoint.SetNum(isDue);
    Click.visible = isDue;
    showClaim(EffectShow, isDue);
  }
}

/** One of the last prizes. */
export class FuliTurntableLogCell extends BaseItem<TurntableCell> {
  override viewNode = { Desc: child<UIText>() };

  /**
   * Only the first item of the reward is named, and the row must have one.
   */
  override SetData({ reward: [item] }: TurntableCell): void {
    const { LogDesc } = Language.FuliTurntable;
    UH.SetText(this.viewNode.Desc, Format(LogDesc, Item.GetName(item!.item_id), item!.num));
  }
}
