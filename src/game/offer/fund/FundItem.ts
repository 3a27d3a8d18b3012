/*
 * Adds the needed progress, the line between rows and the placing of the paid rewards to what
 * `FundRender` draws. The base `SetData` must run first, because it decides whether `Higher2` is
 * visible and the place of `Higher1` depends on that. `ScoreFundItem` changes only the title,
 * which also tells the current progress.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { type FundCell, FundRender, type FundRowData } from './FundPanel';

/** A row of a fund, with its place on the line of progress. */
export class FundItem extends FundRender {
  override viewNode = {
    Common: child<FundCell>(),
    Higher1: child<FundCell>(),
    Higher2: child<FundCell>(),
    level: child<UIText>(),
    ActiveLevelBg: child<UIObject>(),
    middletop: child<UIObject>(),
    middledown: child<UIObject>(),
  };
  /** Where the first of two paid rewards stands; a single one stands in the middle. */
  private pairedX = 0;

  override onConstruct(): void {
    super.onConstruct();
    // Read once, before `SetData` moves the cell; reading it there would shift a reused row
    // further each time.
    this.pairedX = this.viewNode.Higher1.x;
  }

  override SetData(data: FundRowData): void {
    super.SetData(data);
    const { Higher1, Higher2, level, ActiveLevelBg, middletop, middledown } = this.viewNode;
    const { fund, row } = data;
    const isReached = fund.IsReached(row);
    // With the pair at 100 and 200, a single reward stands at 150.
    Higher1.x = Higher2.visible ? this.pairedX : (this.pairedX + Higher2.x) / 2;
    UH.SetText(level, this.title(data));
    ActiveLevelBg.visible = isReached;
    middletop.visible = isReached;
    // The fund's last row has no line leading on from it. `fund.rows` keeps the table's order, so
    // done rows moving to the end of the list do not change which row is last.
    middledown.visible = isReached && row.seq !== fund.rows.at(-1)?.seq;
  }

  protected title({ row }: FundRowData): string {
    return String(row.need);
  }
}

export class ScoreFundItem extends FundItem {
  protected override title({ fund, row }: FundRowData): string {
    return Format(Language.ScoreFund.title, fund.source.progress(), row.need);
  }
}
