/*
 * Shows what the mounts have found and lets the player collect it with a single request. The
 * totals come from GetMountExploreProfit and the rows from GetMainMountList, both read anew in
 * flushInfo whenever needflush rises. Collecting sends EXPLORE through MountCtrl; the reply
 * changes lastExploreTime in MountData and raises needflush, which redraws the window.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel, tuiSongID } from '#game/host/GameToChannel';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { MOUNR_REQ_TYPE } from './MOUNR_REQ_TYPE';
import { MountCtrl } from './MountCtrl';
import { MountData } from './MountData';
import { MountShowCell } from './MountShowCell';
import { GetMountExploreProfit, GetMountExploreRed } from './mountExplore';
import { GetMainMountList, type MountRow } from './mountList';

const helpText = 19;

/** A mount and what it brings home an hour. */
class MountExploreCell extends BaseItem<MountRow> {
  override viewNode = {
    Mount: child<MountShowCell>(),
    ItemIcon: child<UILoader>(),
    TxtNum: child<UIText>(),
    ImgLock: child<UIObject>(),
  };

  override SetData(row: MountRow): void {
    super.SetData(row);
    const { Mount, ItemIcon, TxtNum, ImgLock } = this.viewNode;
    // MountShowCell lights its dot from awake_red, so clearing that flag keeps the awakening dot
    // out of this window. The spread makes a copy, which leaves the caller's row as it was.
    Mount.SetData({ ...row, awake_red: false });
    UH.SetIcon(ItemIcon, Item.GetIconId(row.explore_item_id), ICON_TYPE.ITEM);
    UH.SetText(TxtNum, row.explore_num + Language.Mount.TimerShow);
    // Grade 0 means locked. The row still shows its hourly yield under the lock.
    ImgLock.visible = row.grade === 0;
  }
}

/** What the mounts have found since the last visit, to be collected at once. */
@registView
export class MountExploreView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'MountExtra',
    ViewName: 'MountExplore',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'MountExploreCell', ExtendsClass: MountExploreCell },
    { ResName: 'MountShowCell', ExtendsClass: MountShowCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    MountList: child<UIList>(),
    HourIcon: child<UILoader>(),
    TxtHour: child<UIText>(),
    ItemIcon: child<UILoader>(),
    ProBar: child<UIProgressBar>(),
    TxtNum: child<UIText>(),
    BtnGet: child<CommonButtonBuy>(),
  };

  override InitData(): void {
    const { Board, HourIcon, ItemIcon, BtnGet } = this.viewNode;
    const [first] = GetMainMountList();
    Board.SetData(new BoardData(this, Language.Mount.Title[1], helpText));
    // Both icons take the item of the first mount in the list. With an empty list `first` is
    // undefined, and undefined is passed on in place of an icon id.
    for (const icon of [HourIcon, ItemIcon])
      UH.SetIcon(icon, first && Item.GetIconId(first.explore_item_id), ICON_TYPE.ITEM);
    BtnGet.onClick(this.onCollect, this);
    this.AddSmartDataCare(MountData.Inst().flush_info, () => this.flushInfo(), 'needflush');
    // The subscription answers to later changes; this call fills the window on opening.
    this.flushInfo();
  }

  /**
   * Draws everything from one reading of the profit, so the bar and its text agree: with cur_pro
   * 30 and max_pro 100 the bar stands at 30 of 100 and the text reads "30/100".
   */
  private flushInfo(): void {
    const { MountList, TxtHour, ProBar, TxtNum, BtnGet } = this.viewNode;
    const { cur_num, cur_pro, max_pro } = GetMountExploreProfit();
    MountList.SetData(GetMainMountList());
    UH.SetText(TxtHour, cur_num + Language.Mount.TimerShow);
    ProBar.max = max_pro;
    ProBar.value = cur_pro;
    UH.SetText(TxtNum, `${cur_pro}/${max_pro}`);
    BtnGet.ShowRedPoint(GetMountExploreRed());
  }

  private onCollect(): void {
    // With nothing found yet the player gets a notice and no request is sent.
    if (GetMountExploreProfit().cur_pro === 0) {
      PublicPopupCtrl.Inst().Center(Language.Mount.LackExplore);
      return;
    }
    const data = MountData.Inst();
    // The collection times serve as the sign of an answer, since the EXPLORE reply writes
    // lastExploreTime. SetSCMountOpRet changes the records in place, so the times are copied into
    // a new array at each call; comparing mount_info itself would show no difference.
    askChange(
      'mount explore',
      data.flush_info,
      () => data.mount_info.map(({ lastExploreTime }) => lastExploreTime),
      () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.EXPLORE),
    );
  }

  /**
   * Tells the host channel on every closing, whether or not anything was collected.
   */
  override CloseCallBack(): void {
    ChannelAgent.Inst().OnMessage(GameToChannel.tuisong, tuiSongID.mont);
  }
}
