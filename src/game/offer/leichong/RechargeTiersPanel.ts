/*
 * Draws a page of recharge rewards: a looping preview strip, a progress bar towards the next tier,
 * and a list with one cell per tier. The panel takes its numbers and words from the offer that a
 * subclass supplies, and pairs each table row with that offer so that a cell can ask for its own
 * state. InitPanel sets up the preview, the virtual list and the shop button, then calls Flush,
 * which redraws progress and tiers from the offer as it stands. A tap on a cell goes back to the
 * offer as a request, or to the shop when the tier is not reached.
 */
import { Language } from '#config/Language';
import type { RechargeTierRow } from '#config/tables/offers';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { Item } from '#game/bag/Item';
import { claimEffect } from '#game/widgets/claimShow';
import type { RedPoint } from '#game/widgets/RedPoint';
import { clock, type TimerId } from '#platform/clock';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import type { RechargeTiersData } from './RechargeTiersData';

/** The preview moves on by one cell, when it has more than fit. */
const previewStep = 144;
/**
 * With four rewards the preview stands still; a fifth starts the timer.
 */
const previewFits = 4;
const previewPause = 3000;

const openShop = () => ViewManager.Inst().OpenViewByKey(Mod.Shop.DiamondShop);

interface Tier {
  offer: RechargeTiersData;
  row: RechargeTierRow;
}

export class RechargeTierCell extends BaseItem<Tier> {
  override viewNode = {
    ImgFetched: child<UIObject>(),
    TxtDesc: child<UIText>(),
    ListReward: child<UIList>(),
    BtnFetch: child<UIButton>(),
    RedPoint: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnFetch.onClick(this.OnClickFetch, this);
  }

  /**
   * A fetched tier shows its mark and grey rewards and loses its button. Otherwise the button
   * stays, also on a tier out of reach, since a tap there leads on to OnClickMissing.
   */
  override SetData(tier: Tier): void {
    super.SetData(tier);
    const { offer, row } = tier;
    const { ImgFetched, TxtDesc, ListReward, BtnFetch, RedPoint } = this.viewNode;
    const { LingQu, WeiDaCheng } = Language.ActCommon;
    const isFetched = offer.IsFetched(row.seq);
    const isClaimable = offer.IsClaimable(row);
    ImgFetched.visible = isFetched;
    BtnFetch.visible = !isFetched;
    BtnFetch.title = isClaimable ? LingQu : WeiDaCheng;
    UH.SetText(TxtDesc, Format(offer.words.tier, offer.Shown(row.diamond)));
    const eff = claimEffect(isClaimable);
    ListReward.SetData(
      Item.DefaultCreateListItem(row.reward_item, { is_gray: isFetched, is_click: true, is_num: true, eff }),
    );
    RedPoint.SetNum(isClaimable);
  }

  private OnClickFetch(): void {
    const { offer, row } = this.GetData();
    // The button is hidden on fetched tiers, so reached or not is all that is left to decide here.
    if (offer.IsActived(row)) offer.SendFetchReward(row.seq);
    else this.OnClickMissing();
  }

  /** A tap on a tier that is still out of reach. */
  protected OnClickMissing(): void {
    openShop();
  }
}

/** What each page of tiers has. */
export const tierNodes = () => ({
  ProGress: child<UIProgressBar>(),
  TxtNext: child<UIText>(),
  GpNext: child<UIObject>(),
  ListReward: child<UIList>(),
  BtnChongZhi: child<UIButton>(),
  List: child<UIList>(),
});

/** A page of rewards for recharged money: what beckons, how far the next tier is, and all tiers. */
export abstract class RechargeTiersPanel extends HubPanel {
  override viewNode = tierNodes();
  private previewTimer: TimerId | undefined;

  protected abstract get offer(): RechargeTiersData;

  protected override InitPanel(): void {
    const { ListReward, BtnChongZhi, List } = this.viewNode;
    const preview = this.offer.GetPreviewList();
    ListReward.loops = true;
    ListReward.SetData(Item.DefaultCreateListItem(preview, { is_click: true, is_num: true }));
    ListReward.scrollPane.scrollStep = previewStep;
    // Without a timer previewTimer stays undefined, which movePreview takes as the sign to leave a
    // short preview alone.
    if (preview.length > previewFits)
      this.previewTimer = clock.setInterval(() => this.movePreview(), previewPause);
    // Comes before Flush, which gives the list its first data.
    List.setVirtual();
    BtnChongZhi.onClick(openShop);
    this.Flush();
  }

  override OnShow(): void {
    this.movePreview();
  }

  /**
   * The interval runs on while the page is hidden, so visibility is tested at each step.
   */
  private movePreview(): void {
    if (this.visible && this.previewTimer !== undefined) this.viewNode.ListReward.scrollPane.step(1, true);
  }

  protected Flush(): void {
    const { offer } = this;
    const { ProGress, TxtNext, GpNext, List } = this.viewNode;
    const next = offer.GetNextValue();
    // Capped so that the bar never overruns: with 900000 recharged and 648000 as the next value,
    // it stands at 648000 of 648000, and the hint of what is missing disappears.
    const value = Math.min(offer.RechargeNum, next);
    // Rounded up, so that a remainder of 0.4 reads as 1 and the hint stays until nothing is
    // missing.
    const missing = Math.ceil(offer.Shown(next - value));
    List.SetData(offer.GetItemList().map((row): Tier => ({ offer, row })));
    ProGress.max = next;
    ProGress.value = value;
    ProGress.title = `${offer.Shown(value)}/${offer.Shown(next)}`;
    UH.SetText(TxtNext, Format(offer.words.next, missing));
    TxtNext.visible = missing > 0;
    GpNext.visible = missing > 0;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Otherwise the interval would go on stepping the list of a destroyed page.
    clock.clear(this.previewTimer);
  }
}
