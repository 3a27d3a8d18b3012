/*
 * Draws the task days as a list of cells, with the way to the next big reward above the player's
 * further choices: preview, invitation and recharge. ContinuePresentView takes everything from
 * ContinuePresentData and redraws whenever need_flush rises. Each cell gets one PresentDay,
 * already worked out, and sends its claim through ContinuePresentCtrl; the list changes only when
 * the server's answer reaches the data.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { InviteFriendCtrl } from '#game/activity/invite/InviteFriendCtrl';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { ContinuePresentCtrl } from './ContinuePresentCtrl';
import { ContinuePresentData, type PresentDay } from './ContinuePresentData';
import { ContinuePresentPreView } from './ContinuePresentPreView';

const starEffect = 4164095;
const itemEffect = 4164101;
const claimEffect = 4164096;

class ContinuePresentCell extends BaseItem<PresentDay> {
  override viewNode = {
    DayShow: child<UIText>(),
    RewardList: child<UIList>(),
    Condition: child<UIText>(),
    BestReward: child<UIObject>(),
    ShowGot: child<UIObject>(),
    BtnGet: child<CommonButtonBuy>(),
    BtnGo: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { BtnGet, BtnGo } = this.viewNode;
    BtnGet.playEffect(claimEffect);
    // The day is read at the tap, not when the handler is made, so the claim goes to the day that
    // SetData gave last.
    BtnGet.onClick(() => ContinuePresentCtrl.Inst().SendClaim(this.GetData().row.day));
    BtnGo.onClick(() => PublicPopupCtrl.Inst().Center(Language.ContinuePresent.UnCompleteTips));
  }

  override SetData(data: PresentDay): void {
    super.SetData(data);
    const { DayShow, RewardList, Condition, BestReward, ShowGot, BtnGet, BtnGo } = this.viewNode;
    const { row, complete, done, is_big, reward, task_desc } = data;
    UH.SetText(DayShow, Format(Language.ContinuePresent.DayShow, row.day));
    UH.SetText(Condition, task_desc);
    RewardList.SetData(Item.DefaultCreateListItem(reward));
    BestReward.visible = is_big;
    ShowGot.visible = done;
    // Of ShowGot, BtnGet and BtnGo exactly one is visible. A claimed day shows ShowGot even though
    // it is complete; an unclaimed one shows BtnGet when complete and BtnGo otherwise.
    BtnGet.visible = complete && !done;
    BtnGo.visible = !complete && !done;
  }
}

/** The recharge hub's page of the task days. */
class ContinuePresentView extends HubPanel {
  override viewNode = {
    bg: child<UILoader>(),
    list: child<UIList>(),
    BtnPreView: child<UIObject>(),
    BtnInvitation: child<UIObject>(),
    BtnCharge: child<UIObject>(),
    ItemCell: child<ItemCell>(),
    prog_text: child<UIText>(),
    task_info: child<UIText>(),
    EffStar: child<UIEffectShow>(),
    EffItem: child<UIEffectShow>(),
  };

  protected override InitPanel(): void {
    const { bg, BtnPreView, BtnInvitation, BtnCharge, EffStar, EffItem } = this.viewNode;
    bg.icon = 'loader/lei_chong/LianChongBg';
    BtnPreView.onClick(() => ViewManager.Inst().OpenView(ContinuePresentPreView));
    BtnInvitation.visible = ChannelAgent.Inst().isAgent;
    // Without the invitation, the charge button moves to the midpoint of the two: from x 300, with
    // the other at 100, to 200. This must run once only, since a second run would start from the
    // moved place.
    if (!BtnInvitation.visible) BtnCharge.x = (BtnInvitation.x + BtnCharge.x) / 2;
    BtnInvitation.onClick(() => InviteFriendCtrl.Inst().InviteFriend());
    BtnCharge.onClick(() => ViewManager.Inst().OpenViewByKey(Mod.Shop.DiamondShop));
    EffStar.PlayEff(starEffect);
    EffItem.PlayEff(itemEffect);
    // The info itself is a plain field of the data, so need_flush in ResultData is the signal that
    // it has changed. The Flush below draws what is already known.
    this.AddSmartDataCare(ContinuePresentData.Inst().ResultData, () => this.Flush());
    this.Flush();
  }

  private Flush(): void {
    const data = ContinuePresentData.Inst();
    const { list, ItemCell, prog_text, task_info } = this.viewNode;
    const { count, progress, item } = data.GetCountShow();
    list.SetData(data.GetGiftList());
    // Without a target day there is no item, for instance when the table has no rows for the
    // level; the cell then gets undefined and Item.Create isn't called.
    ItemCell.SetData(item && Item.Create(item, { is_num: true }));
    UH.SetText(prog_text, progress);
    UH.SetText(task_info, count);
  }
}

/** For the hub that shows the page. */
export const continuePresentComponents: ExtendCfg[] = [
  { ResName: 'ContinuePresentView', ExtendsClass: ContinuePresentView },
  { ResName: 'ContinuePresentCell', ExtendsClass: ContinuePresentCell },
];
