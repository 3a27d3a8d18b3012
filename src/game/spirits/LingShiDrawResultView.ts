/*
 * Plays the rewards of a draw one at a time, then shows them together as cards and lines of text,
 * with the buttons for going on. Opening the window and the arrival of a new list both lead to
 * show(), which drops what is still running and starts at the first reward. From there reveal()
 * calls itself by timer until the list ends, and summarise() follows, or comes early through the
 * skip button. All delays share one TimerGroup, so that cancelling it ends a playback completely.
 */
import { Language } from '#config/Language';
import type { LingShiItemRow } from '#config/tables/items';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { TimerGroup } from '#framework/TimerGroup';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { Currency2 } from '#game/widgets/Currency';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { awaitPicture } from '#ui/awaitPicture';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { askDraw, DrawCount, showDrawCost } from './draws';
import type { LingShiCell } from './LingShiCell';
import { type DrawReward, LingShiData } from './LingShiData';

const effects = { begin: 4169040, gather: 4169041, item: 4169045, ssrCard: 4169044, change: 4208004 };
/** The effects of the two qualities follow this one. */
const spiritEffect = 4169041;
const ssr = 2;
const mostCards = 10;

/** Seconds. */
const gatherAfter = 3;
/**
 * Counted from show(). Ten draws wait longer because the gathering effect starts at 3 seconds and
 * needs its time before the first reward stops it at 4.
 */
const firstAfter = { one: 2, ten: 4 };
const showAfter = 1;
const nextAfter = 3;
const summaryAfter = 1;

/**
 * The values are page indexes of the view's "StateShow" controller, so their order has to match
 * its pages.
 */
enum StateShow {
  Reveal = 0,
  Summary = 1,
}

/** What a duplicate of a spirit turns into. */
const soulOf = (id: number) => Item.GetConfig<LingShiItemRow>(id)?.reward_tran[0]?.item_id ?? 0;

class LingShiDrawResultViewShowItem extends BaseItem<DrawReward> {
  override viewNode = { Stripe: child<UIObject>(), TxtDesc: child<UIText>() };

  override SetData({ itemId, num, is_lingshi, is_get, index }: DrawReward): void {
    const { DrawGetNew, DrawGetOld, DrawGetItem } = Language.LingShi;
    const name = Item.GetName(itemId);
    this.viewNode.Stripe.visible = index % 2 === 0;
    // If a draw brings the same new spirit twice, the first line tells of a new spirit and the
    // second of one turned into its soul, since SetDrawRewards marks the repeat with is_get.
    const text = !is_lingshi
      ? Format(DrawGetItem, name, num)
      : is_get
        ? Format(DrawGetOld, name, Item.GetName(soulOf(itemId)))
        : Format(DrawGetNew, name);
    UH.SetText(this.viewNode.TxtDesc, text);
  }
}

/** A result as a card. */
class LingShiDrawResultViewRewardItem extends BaseItem<DrawReward> {
  override viewNode = {
    Spirit: child<LingShiCell>(),
    Cell: child<ItemCell>(),
    EffectShow: child<UIEffectShow>(),
  };

  override SetData(reward: DrawReward): void {
    // Finish reads the reward back through GetData, so the base class has to be given it here.
    super.SetData(reward);
    const { Spirit, Cell, EffectShow } = this.viewNode;
    const { itemId, num, is_lingshi } = reward;
    Spirit.visible = is_lingshi;
    Cell.visible = !is_lingshi;
    EffectShow.StopAllEff();
    if (!is_lingshi) {
      Cell.SetData(Item.Create({ itemId, num }, { is_num: true }));
      return;
    }
    const spirit = LingShiData.Inst().GetLingShiInfoById(itemId);
    if (spirit !== undefined) Spirit.SetData(spirit);
    if (spirit?.color === ssr) EffectShow.PlayEff(effects.ssrCard);
  }

  /** A spirit that the player had already turns into its soul. */
  Finish(): void {
    const { itemId, is_get } = this.GetData();
    if (!is_get) return;
    this.viewNode.EffectShow.PlayEff(effects.change);
    // Only the head changes; the card keeps the background and quality of the spirit.
    this.viewNode.Spirit.ShowHead(Item.GetIconId(soulOf(itemId)));
  }
}

/** Shows what a draw has brought, one after the other and then all together. */
@registView
export class LingShiDrawResultView extends BaseView {
  /** How many the next draw of this window takes. */
  static LingShiDrawNum = DrawCount.One;

  protected override viewRegcfg = {
    UIPackName: 'LingShiDrawResult,LingShiDraw',
    ViewName: 'LingShiDrawResultView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'ItemReward', ExtendsClass: LingShiDrawResultViewRewardItem },
    { ResName: 'ItemShow', ExtendsClass: LingShiDrawResultViewShowItem },
  ];
  protected override viewNode = {
    BgReveal: child<UILoader>(),
    BgSummary: child<UILoader>(),
    EffectShow: child<UIEffectShow>(),
    Picture: child<UILoader>(),
    Cell: child<ItemCell>(),
    TxtName: child<UIText>(),
    CardList: child<UIList>(),
    TextList: child<UIList>(),
    GpButtons: child<UIObject>(),
    Cost: child<Currency2>(),
    BtnConfirm: child<UIObject>(),
    BtnDraw: child<CommonButtonBuy>(),
    BtnSkip: child<UIObject>(),
  };
  private rewards: readonly DrawReward[] = [];
  private readonly timers = new TimerGroup();

  override InitData(): void {
    const { BtnConfirm, BtnDraw, BtnSkip } = this.viewNode;
    const { FlushData } = LingShiData.Inst();
    BtnConfirm.onClick(() => this.closeView());
    BtnDraw.onClick(() => askDraw(LingShiDrawResultView.LingShiDrawNum));
    BtnSkip.onClick(this.summarise, this);
    // A new list restarts the whole playback, while news of spirits or materials touches only the
    // cost and leaves the playback running.
    this.AddSmartDataCare(FlushData, () => this.show(), 'LingShiDrawRewards');
    this.AddSmartDataCare(FlushData, () => this.flushCost(), 'FlushLingShiInfo');
  }

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.BgReveal, 'loader/lingshi/bg3');
    awaitPicture(this, this.viewNode.BgSummary, 'loader/lingshi/bg4');
  }

  override OpenCallBack(): void {
    this.show();
  }

  private set state(state: StateShow) {
    this.view!.getController('StateShow')!.selectedIndex = state;
  }

  private flushCost(): void {
    showDrawCost(this.viewNode.Cost, LingShiDrawResultView.LingShiDrawNum);
  }

  private show(): void {
    // With no rewards the longer wait applies, as for ten; then reveal(0) finds nothing and goes
    // straight to the summary.
    this.rewards = LingShiData.Inst().FlushData.LingShiDrawRewards ?? [];
    const { EffectShow, GpButtons, BtnDraw } = this.viewNode;
    const { Draw1, Draw10 } = Language.LingShi;
    const isOne = this.rewards.length === 1;
    // Has to come before new timers are set: a chain left over from the last draw would go on
    // revealing beside the new one.
    this.stop();
    this.hideReward();
    this.state = StateShow.Reveal;
    GpButtons.visible = false;
    BtnDraw.SetTitle(LingShiDrawResultView.LingShiDrawNum === DrawCount.One ? Draw1 : Draw10);
    this.flushCost();
    EffectShow.PlayEff(effects.begin);
    if (!isOne) this.timers.after(gatherAfter, () => EffectShow.PlayEff(effects.gather));
    this.timers.after(isOne ? firstAfter.one : firstAfter.ten, () => this.reveal(0));
  }

  /**
   * One step of the chain. The index just past the last reward ends it, so ten rewards reach the
   * summary 4 + 10 * 3 = 34 seconds after show().
   */
  private reveal(index: number): void {
    this.hideReward();
    const reward = this.rewards[index];
    if (reward === undefined) {
      this.summarise();
      return;
    }
    const { EffectShow, Picture, Cell, TxtName } = this.viewNode;
    const { itemId, num, is_lingshi } = reward;
    const spirit = LingShiData.Inst().GetLingShiInfoById(itemId);
    EffectShow.StopAllEff();
    // Quality 1 plays 4169042 and quality 2 plays 4169043; a spirit that is not in the table is
    // treated as quality 1.
    EffectShow.PlayEff(is_lingshi ? spiritEffect + (spirit?.color ?? 1) : effects.item);
    if (is_lingshi) UH.SetIcon(Picture, spirit?.icon, ICON_TYPE.LingShiPicture);
    else Cell.SetData(Item.Create({ itemId, num }, { is_num: true, is_click: false }));
    UH.SetText(TxtName, Item.GetName(itemId));
    // The nodes are filled above but stay hidden for a second, so that the effect comes first.
    // Both delays start now, which leaves each reward in sight for 2 of its 3 seconds.
    this.timers.after(showAfter, () => {
      Picture.visible = is_lingshi;
      TxtName.visible = true;
      Cell.visible = !is_lingshi;
    });
    this.timers.after(nextAfter, () => this.reveal(index + 1));
  }

  private hideReward(): void {
    const { Picture, Cell, TxtName } = this.viewNode;
    for (const part of [Picture, Cell, TxtName]) part.visible = false;
  }

  private summarise(): void {
    // When the skip button leads here, the next reveal is still pending and would otherwise run
    // during the summary.
    this.stop();
    const { CardList, TextList, GpButtons } = this.viewNode;
    this.state = StateShow.Summary;
    CardList.SetData(this.rewards.slice(0, mostCards));
    // Takes away the lines of an earlier draw until the cards have changed.
    TextList.SetData([]);
    this.timers.after(summaryAfter, () => {
      // Goes by the cards in the list and not by the rewards, of which there may be more than the
      // ten that get a card.
      for (let card = 0; card < CardList.numChildren; card++) {
        CardList.getChildAt<LingShiDrawResultViewRewardItem>(card)!.Finish();
      }
      TextList.SetData(this.rewards);
      GpButtons.visible = true;
    });
  }

  /** Ends what is still to come, and the effects. */
  private stop(): void {
    this.timers.cancel();
    this.viewNode.EffectShow.StopAllEff();
  }

  override CloseCallBack(): void {
    // A timer that outlived the window would go on changing its nodes.
    this.timers.cancel();
  }
}
