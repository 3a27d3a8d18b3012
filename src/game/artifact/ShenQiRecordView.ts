/*
 * Lists earlier draws, each with its time and a nested list of the wheel cells it gave. The view
 * asks for the records while it is open and fills the list again whenever RecordInfo changes. An
 * outer row passes bare cell numbers to its inner list, and each inner row looks its number up in
 * the wheel's configuration to name the gain and the energy that came with it.
 */
import { Language } from '#config/Language';
import { TimeHelper } from '#config/time/TimeHelper';
import { Format } from '#framework/helpers/Format';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import type { PB_ShenQiRecordData } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { WheelCell } from './ShenQiConfig';
import { ShenQiCtrl } from './ShenQiCtrl';
import { ShenQiData } from './ShenQiData';

/** The height of a draw with one gain, and what every further one adds. */
const heights = { one: 114, more: 36 };

/** What one cell of the wheel gave. */
class ShenQiRecordViewMonoItem extends BaseItem<number> {
  override viewNode = { ItemName: child<UIText>(), EnergyNum: child<UIText>() };

  override SetData(cell: number): void {
    const { ItemName, EnergyNum } = this.viewNode;
    const data = ShenQiData.Inst();
    const texts = Language.ShenQi.ShenQiRecord;
    const row = data.CfgShenQiInfoByCell(cell);
    const artifact = row?.type === WheelCell.Artifact ? data.CfgShenQiInfoById(row.pram) : undefined;
    // An artifact goes by its own name, other cells by a general text for their type. Without a
    // row the fallback to 0 only keeps the lookup valid, because both texts below are then left
    // undefined.
    const name = artifact?.name ?? texts.ItemNames[row?.type ?? 0];
    UH.SetText(ItemName, row && Format(texts.ItemName, name));
    UH.SetText(EnergyNum, row && Format(texts.EnergyNum, row.shenqi_energy));
  }
}

class ShenQiRecordViewShowItem extends BaseItem<PB_ShenQiRecordData> {
  override viewNode = { TimeShow: child<UIText>(), ShowList: child<UIList>() };

  override SetData({ time, cellList }: PB_ShenQiRecordData): void {
    const { TimeShow, ShowList } = this.viewNode;
    const { year, month, day, hour, minute, second } = TimeHelper.FormatUnixTimeDate(time);
    // Negative entries stand for no cell. They go before the height is worked out, so that the row
    // has no space for lines that its list doesn't show.
    const cells = cellList.filter((cell) => cell >= 0);
    UH.SetText(TimeShow, `${year}-${month}-${day}  ${hour}:${minute}:${second}`);
    // Three cells give 114 + 36 * 2 = 186, a single one 114.
    this.setSize(this.width, heights.one + heights.more * (cells.length - 1));
    ShowList.SetData(cells);
  }
}

/** The last draws and what they gave. */
@registView
export class ShenQiRecordView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ShenQiRecord',
    ViewName: 'ShenQiRecordView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ShowItem', ExtendsClass: ShenQiRecordViewShowItem },
    { ResName: 'MonoItem', ExtendsClass: ShenQiRecordViewMonoItem },
  ];
  protected override viewNode = { Board: child<CommonBoard2>(), ShowList: child<UIList>() };

  override InitData(): void {
    const { Board, ShowList } = this.viewNode;
    const data = ShenQiData.Inst();
    const flush = () => ShowList.SetData(data.GetShenQiRecordShowList());
    Board.SetData(new BoardData(this, Language.ShenQi.ShenQiRecord.TitleShow));
    this.AddSmartDataCare(data.ResultData, flush, 'RecordInfo');
    this.AskWhileOpen(() => ShenQiCtrl.Inst().SendShenQiReqRecordInfo());
    // Shows the records already held, without waiting for the answer to the request.
    flush();
  }
}
