/*
 * Shows a titled list of rich-text lines in a window that a click on its background closes. The
 * opener supplies both the title and the lines, and InitData hands them on to the board and to the
 * list, which builds a LoopRecordCell for a line.
 */
import { Language } from '#config/Language';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** A line in rich text. */
export interface RecordLine {
  rec_str: string;
}

/** Lines, and what they are records of. */
export interface RecordParam {
  record_list: readonly RecordLine[];
  title: string;
}

class LoopRecordCell extends BaseItem<RecordLine> {
  override viewNode = { rec_str: child<UIText>() };

  override SetData(line: RecordLine): void {
    super.SetData(line);
    UH.SetText(this.viewNode.rec_str, line.rec_str);
  }
}

/** Who has won what lately. */
@registView
export class LoopMineRecordView extends BaseView<RecordParam> {
  protected override viewRegcfg = {
    UIPackName: 'LoopMineExtra',
    ViewName: 'LoopMineRecordView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'LoopRecordCell', ExtendsClass: LoopRecordCell }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    record_list: child<UIList>(),
    Tip: child<UIText>(),
  };

  /**
   * The lines are taken once, at opening. Nothing here listens for changes, so records that arrive
   * while the window is open need a new opening with a new parameter to be shown.
   */
  override InitData({ record_list, title }: RecordParam): void {
    const { viewNode: nodes } = this;
    nodes.Board.SetData(new BoardData(this, title));
    nodes.record_list.SetData(record_list);
    UH.SetText(nodes.Tip, Language.FuliTurntable.LogTip);
  }
}
