/*
 * Lists the reports about the player's ships, each with its date and text. Opening the view asks
 * the server for the reports, and the flush_report notice redraws the list from EscortData.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { EscortCtrl } from './EscortCtrl';
import { EscortData, type SEscortReport } from './EscortData';

class EscortRecordingItem extends BaseItem<SEscortReport> {
  override viewNode = { Time: child<UIText>(), Desc: child<UIText>() };

  override SetData(report: SEscortReport): void {
    super.SetData(report);
    // The report time is in seconds, while Date expects milliseconds. The date parts below are
    // taken in the time zone of the device.
    const date = new Date(report.report_time * 1000);
    // getMonth counts from 0, so January needs the + 1 to appear as 1.
    UH.SetText(
      this.viewNode.Time,
      Format(Language.Escort.TimeDesc, date.getFullYear(), date.getMonth() + 1, date.getDate()),
    );
    UH.SetText(this.viewNode.Desc, report.result_str);
  }
}

/** What has happened to the player's ships. */
@registView
export class EscortRecording extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'EscortRecording',
    ViewName: 'EscortRecording',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'RecordingItem', ExtendsClass: EscortRecordingItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    List: child<UIList>(),
    NoneObj: child<UIObject>(),
  };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this, Language.Escort.Title5));
    const { FlushData } = EscortData.Inst();
    this.AddSmartDataCare(FlushData, () => this.OnReportChange(), 'flush_report');
    this.AskWhileOpen(() => EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.REPORT_LIST_INFO_REQ));
    // Draws the reports already held, so that the list or its empty notice stands there before the
    // answer comes. The answer then leads to the same method.
    this.OnReportChange();
  }

  private OnReportChange(): void {
    // Missing report data is treated like an empty list, and NoneObj appears in both cases.
    const reports = EscortData.Inst().ReportData ?? [];
    this.viewNode.NoneObj.visible = reports.length === 0;
    this.viewNode.List.SetData(reports);
  }
}
