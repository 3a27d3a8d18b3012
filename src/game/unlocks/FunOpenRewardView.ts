/*
 * Lists the functions that carry a reward and lets the player claim those the role has reached.
 * The view watches flush and hands the sorted rows to the list again at each change; a row item
 * works out its state from FunOpenRewardData. A claim changes nothing on screen by itself: the
 * server's message raises flush, and that brings the redraw.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FunOpenRewardCtrl } from './FunOpenRewardCtrl';
import { FunOpenRewardData, type FunRewardRow } from './FunOpenRewardData';

class FunOpenRewardItem extends BaseItem<FunRewardRow> {
  override viewNode = {
    Icon: child<UILoader>(),
    Name: child<UIText>(),
    Desc: child<UIText>(),
    RewardCell: child<ItemCell>(),
    BtnFetch: child<CommonButtonBuy>(),
    Tip: child<UIText>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnFetch.onClick(this.OnClickFetch, this);
  }

  override SetData(row: FunRewardRow): void {
    super.SetData(row);
    const { Icon, Name, Desc, RewardCell, BtnFetch, Tip } = this.viewNode;
    const { YiLingQu, LingQu } = Language.ActCommon;
    const isClaimed = FunOpenRewardData.Inst().GetIsFetch(row.seq);
    const { is_open, tip } = FunOpenRewardData.Inst().GetIsOpenAndTip(row);
    UH.SetIcon(Icon, row.client_icon, ICON_TYPE.FunOpen);
    UH.SetText(Name, row.name);
    UH.SetText(Desc, row.txt);
    RewardCell.SetData(Item.Create(row.reward, { is_num: true }));
    // A claimed row shows a grey button, a claimable one a button with a red dot, and a locked one
    // the tip instead. A row for level 30 with the role at 27 puts the missing 3 into the tip.
    BtnFetch.visible = isClaimed || is_open;
    BtnFetch.greyed = isClaimed;
    BtnFetch.SetTitle(isClaimed ? YiLingQu : LingQu);
    BtnFetch.ShowRedPoint(!isClaimed && is_open);
    Tip.visible = !BtnFetch.visible;
    UH.SetText(Tip, tip);
  }

  private OnClickFetch(): void {
    // The claimed flag is found by seq, while the request needs server_id; the two must not be
    // swapped.
    const { seq, server_id } = this.GetData();
    const data = FunOpenRewardData.Inst();
    const isClaimed = () => data.GetIsFetch(seq);
    // The grey look is set without touching touchable, so a tap on a claimed row is turned away
    // here.
    if (isClaimed()) return;
    // The key carries seq, so claims on different rows are told apart.
    askOnce(`function ${seq}`, data.flush_data, isClaimed, () => {
      FunOpenRewardCtrl.Inst().SendFetchReq(server_id);
    });
  }
}

/** The way that lies before the role: what it unlocks, each with a reward. */
@registView
export class FunOpenRewardView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FunOpenReward',
    ViewName: 'FunOpenRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'FunOpenRewardItem', ExtendsClass: FunOpenRewardItem }];
  protected override viewNode = { Board: child<CommonBoard2>(), List: child<UIList>() };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this));
    this.AddSmartDataCare(FunOpenRewardData.Inst().flush_data, () => this.Flush(), 'flush');
    this.Flush();
  }

  private Flush(): void {
    // The order is worked out anew each time, so a row that has just been claimed moves to the
    // end.
    this.viewNode.List.SetData(FunOpenRewardData.Inst().GetSortedList());
  }
}
