/*
 * Shows the tiers of the assist rewards with their progress and lets the player claim them, go and
 * help others, or share an invitation. The page watches ResultData and refills the whole list
 * after each change, so a claimed tier moves to the end without further work. Each row derives its
 * look from the tier and the shared data and keeps no state of its own.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { ZhuZhanView } from '#game/assist/ZhuZhanView';
import { Item } from '#game/bag/Item';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { showClaim } from '#game/widgets/claimShow';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { HubPanel } from '../hub/HubPanel';
import { InviteFriendCtrl } from './InviteFriendCtrl';
import { InviteFriendData, type InviteTier } from './InviteFriendData';

/** Where players help each other; a locked function tells by itself what it waits for. */
const openHelp = () => ViewManager.Inst().OpenView(ZhuZhanView);

class InviteFriendItem extends BaseItem<InviteTier> {
  override viewNode = {
    Desc: child<UIRichText>(),
    Cell: child<ItemCell>(),
    Pro: child<UIProgressBar>(),
    BtnGet: child<UIObject>(),
    BtnInvite: child<UIObject>(),
    HasGet: child<UIObject>(),
    celleffect: child<UIEffectShow>(),
  };

  /**
   * The handlers are attached once, while the tier is read at the tap. A row that was given
   * another tier by a refill therefore claims the right one.
   */
  override onConstruct(): void {
    super.onConstruct();
    const { BtnGet, BtnInvite } = this.viewNode;
    BtnGet.onClick(() => InviteFriendCtrl.Inst().SendInviteGetReward(this.GetData().type));
    BtnInvite.onClick(openHelp);
  }

  override SetData(tier: InviteTier): void {
    super.SetData(tier);
    const { Desc, Cell, Pro, BtnGet, BtnInvite, HasGet, celleffect } = this.viewNode;
    const { type, invitation_friend_num: needed, reward_item } = tier;
    const data = InviteFriendData.Inst();
    // Capped at the goal: 7 battles towards a tier of 5 show as "5/5", while 3 show as "3/5".
    const count = Math.min(data.GetInviteJindu(), needed);
    const isClaimable = data.IsClaimable(tier);
    UH.SetText(Desc, Format(Language.InviteFriends.XieZhuDesc, needed));
    Cell.SetData(Item.Create(reward_item, { is_num: true }));
    Pro.max = needed;
    Pro.value = count;
    Pro.title = `${count}/${needed}`;
    // Exactly one of the three nodes is visible. With a goal of 5, an unclaimed tier shows BtnGet
    // at 7 battles and BtnInvite at 3; once claimed it shows HasGet, whatever the count.
    BtnGet.visible = isClaimable;
    HasGet.visible = data.GetInviteIsGet(type);
    BtnInvite.visible = !isClaimable && !HasGet.visible;
    showClaim(celleffect, isClaimable);
  }
}

/** The welfare hub's page of the rewards for those who assist others. */
export class InviteFriendView extends HubPanel {
  override viewNode = {
    list: child<UIList>(),
    BtnInvite: child<UIObject>(),
    BtnShare: child<UIObject>(),
  };

  protected override InitPanel(): void {
    const { BtnInvite, BtnShare } = this.viewNode;
    BtnInvite.onClick(openHelp);
    BtnShare.onClick(() => InviteFriendCtrl.Inst().InviteFriend());
    // Sharing goes through the channel's host, so the button is hidden where isAgent is false.
    BtnShare.visible = ChannelAgent.Inst().isAgent;
    this.AddSmartDataCare(InviteFriendData.Inst().ResultData, () => this.FlushList());
    // Fills the list from the state that is already there, without waiting for the next message.
    this.FlushList();
  }

  /**
   * Reads the order anew each time, since a claim changes which tiers come first.
   */
  private FlushList(): void {
    this.viewNode.list.SetData(InviteFriendData.Inst().GetInviteList());
  }
}

/** For the hub that shows the page. */
export const inviteFriendComponents: ExtendCfg[] = [
  { ResName: 'InviteFriendView', ExtendsClass: InviteFriendView },
  { ResName: 'InviteFriendItem', ExtendsClass: InviteFriendItem },
];
