/*
 * Shows one mail from the server's detail message, which holds the texts and items but is not used
 * for whether they were taken. That state comes from the brief in RoleData.select_mail, which the
 * mail list sets before it asks for the detail. InitData joins the two and settles what the button
 * does: fetch the items and close, or just close.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCMailDetail } from '#proto';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { MailSeqType } from '../MailType';
import { RoleCtrl } from '../RoleCtrl';
import { RoleData } from '../RoleData';

/** A mail's text and what came with it. */
@registView
export class MailDetailView extends BaseView<PB_SCMailDetail> {
  protected override viewRegcfg = {
    UIPackName: 'RoleSetting',
    ViewName: 'MailDetailView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    ContentShow: child<UIText>(),
    StateShow: child<UIText>(),
    ItemList: child<UIList>(),
    BtnGet: child<CommonButtonBuy>(),
  };

  override InitData({ mailType, mailIndex, subject, contenttxt, itemData }: PB_SCMailDetail): void {
    const { Board, ContentShow, StateShow, ItemList, BtnGet } = this.viewNode;
    const { MailGet, RewardGet, OK } = Language.RoleSetting;
    const { select_mail } = RoleData.Inst();
    // The selection may have moved on since the detail was asked for, so both type and index must
    // match before its state is believed.
    const isSelected = select_mail?.mailType === mailType && select_mail.mailIndex === mailIndex;
    const brief = isSelected ? select_mail : undefined;
    // Without a matching brief the items are still listed, but no state is shown and the button
    // can't fetch them.
    const hasItems = brief !== undefined && itemData.length > 0;
    // With two items and isFetch 0, the state reads MailGet[0] and the button offers the reward
    // with a red dot. With isFetch 1 it reads MailGet[1] and the button is a plain OK.
    const waits = hasItems && brief.isFetch === 0;
    Board.SetData(new BoardData(this, DataHelper.BytesToString(subject)));
    UH.SetText(ContentShow, DataHelper.BytesToString(contenttxt));
    ItemList.SetData(Item.DefaultCreateListItem(itemData));
    ItemList.visible = itemData.length > 0;
    StateShow.visible = hasItems;
    UH.SetText(StateShow, hasItems ? MailGet[brief.isFetch] : '');
    BtnGet.SetTitle(waits ? RewardGet : OK);
    BtnGet.ShowRedPoint(waits);
    BtnGet.onClick(() => {
      // The choice was made when the view was filled. The view closes without waiting for the
      // server's answer.
      if (waits) RoleCtrl.Inst().SendMailReq(MailSeqType.FetchMailAttachment, mailType, mailIndex);
      this.closeView();
    });
  }
}
