/*
 * Shows the stored events and requests as one list, and opens the training and boss windows.
 * Messages from the server go into the shared guild data first, and the panel redraws when the
 * watched fields there change. It asks for the list again each time it becomes visible.
 */
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { ViewManager } from '#ui/ViewManager';
import { GuildBossView } from './GuildBossView';
import { GuildReportType } from './GuildConfig';
import { GuildCtrl } from './GuildCtrl';
import { GuildData } from './GuildData';
import {
  GuildHelpPanelItemChatRole,
  GuildHelpPanelItemChatSystem,
  GuildHelpPanelProgressBox,
} from './GuildHelpCells';
import { GuildTrainView } from './GuildTrainView';

/** The guild's events and requests for help, like a chat. */
export class GuildHelpPanel extends BasePanel {
  protected override extendsCfg = [
    { ResName: 'ItemChatRole', ExtendsClass: GuildHelpPanelItemChatRole },
    { ResName: 'ItemChatSystem', ExtendsClass: GuildHelpPanelItemChatSystem },
    { ResName: 'ProgressBox', ExtendsClass: GuildHelpPanelProgressBox },
  ];
  protected override viewNode = {
    BtnTrain: child<UIObject>(),
    BtnBoss: child<UIObject>(),
    BtnClose: child<UIObject>(),
    RedPointBoss: child<RedPoint>(),
    ShowList: child<UIList>(),
  };

  override InitPanelData(): void {
    const { BtnTrain, BtnBoss, BtnClose, ShowList } = this.viewNode;
    const { ResultData } = GuildData.Inst();
    BtnTrain.onClick(() => ViewManager.Inst().OpenView(GuildTrainView));
    BtnBoss.onClick(() => ViewManager.Inst().OpenView(GuildBossView));
    BtnClose.onClick(() => this.parentView.closeView());
    // The list is read from the store on each call, because a full message replaces it. The index
    // has to fit the same array that FlushList hands over.
    ShowList.rowFor = (index) => {
      const isRequest = ResultData.ReportList.reportList[index]?.type === GuildReportType.help;
      return isRequest ? 'Guild/ItemChatRole' : 'Guild/ItemChatSystem';
    };
    // The counter is watched because a single event is pushed or swapped inside the existing
    // array, without ReportList being assigned anew.
    this.AddSmartDataCare(ResultData, () => this.FlushList(), 'ReportListFlush');
    this.AddSmartDataCare(ResultData, () => this.FlushBoss(), 'Info');
    this.AskWhileOpen(() => GuildCtrl.Inst().SendGuildReqReportList());
  }

  override OpenPanel(): void {
    this.FlushList();
    this.FlushBoss();
  }

  override OnVisible(): void {
    GuildCtrl.Inst().SendGuildReqReportList();
  }

  private FlushList(): void {
    const data = GuildData.Inst();
    const { reportList } = data.ResultData.ReportList;
    const { ShowList } = this.viewNode;
    ShowList.SetData(reportList);
    // Without this check each progress update of a request would pull the player away from what
    // they are reading.
    if (!data.ListToDown) return;
    // The flag is used up here, so the next flush scrolls only if something new was added in
    // between.
    data.ListToDown = false;
    ShowList.scrollToView(reportList.length - 1);
  }

  private FlushBoss(): void {
    this.viewNode.RedPointBoss.SetNum(GuildData.Inst().GetGuildBossRedPoint());
  }
}
