/*
 * Shows the notices that AnnounceCtrl holds as tabs, with the title and the lines of one notice at
 * a time. InitData fills the tabs and hands them the handler that puts a tab's notice on display.
 * Both ways to close, the board and the button, end in the same report, which also sends a request
 * while the network is working.
 */
import { NetManager } from '#framework/net/NetManager';
import { Progress } from '#launch/Progress';
import { reportProgress } from '#launch/reportProgress';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { type Announce, AnnounceCtrl } from './AnnounceCtrl';
import { NoticeTimeType } from './NoticeTimeType';
import { TextLine } from './TextLine';
import { TitleTag } from './TitleTag';

/** The notices in force, each behind its tab. */
@registView
export class AnnounceView extends BaseView<{ init_flag: boolean } | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'Announce,UserProtocol',
    ViewName: 'AnnounceView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TagList: child<UIList>(),
    title: child<UIText>(),
    BtnClose: child<UIButton>(),
    DescList: child<UIList>(),
  };
  /**
   * Both item components come from the UserProtocol package, so UIPackName has to list it beside
   * Announce.
   */
  protected override extendsCfg = [
    { PkgName: 'UserProtocol', ResName: 'TitleTagBtn', ExtendsClass: TitleTag },
    { PkgName: 'UserProtocol', ResName: 'UserProtocolText', ExtendsClass: TextLine },
  ];

  override InitData(param?: { init_flag: boolean }): void {
    const { Board, TagList, BtnClose, DescList, title } = this.viewNode;
    const ctrl = AnnounceCtrl.Inst();
    Board.SetData(new BoardData(this, null, null, tellClosed));
    BtnClose.onClick(this.OnClickClose, this);
    // The notices of the last time may be over.
    UH.SetText(title, '');
    // Emptied before the tabs are set, so that a text put up by a tab's handler isn't wiped again.
    DescList.SetData([]);
    TagList.SetData(ctrl.GetAnnounceInfo(), (tag: TitleTag) => this.show(tag.GetData() as Announce));
    // What opened by itself counts as seen.
    if (param?.init_flag) ctrl.SendCSNoticeTimeReq(NoticeTimeType.Seen, ctrl.newestTime);
  }

  private show({ title, content }: Announce): void {
    UH.SetText(this.viewNode.title, title);
    // Each line break starts an item of its own: "a\n\nb" gives three, the middle one empty.
    this.viewNode.DescList.SetData(content.split('\n'));
    // The notice read before may have been scrolled down.
    this.viewNode.DescList.scrollPane.toStart();
  }

  OnClickClose(): void {
    this.closeView();
    tellClosed();
  }
}

function tellClosed(): void {
  reportProgress(Progress.NoticeClosed);
  // The login screen shows notices too.
  if (NetManager.Inst().isWorking) AnnounceCtrl.Inst().SendCSNoticeTimeReq(NoticeTimeType.Closed);
}
