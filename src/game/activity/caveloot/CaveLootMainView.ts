/*
 * Builds the hub page where tokens are spent on single or tenfold draws. Two listeners keep it
 * current: the activity's record refreshes the prizes, the guarantee counter, the time left and
 * the red dot, while the bag refreshes the token costs. A press on a draw button is first checked
 * by CaveLootDraws against the tokens held, then goes to the server at once or after an effect.
 * Too few tokens lead to the shop instead.
 */
import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { HubPanel } from '../hub/HubPanel';
import { CaveLootActivityView, CaveLootPage } from './CaveLootActivityView';
import { CaveLootCapView } from './CaveLootCapView';
import { CaveLootCtrl } from './CaveLootCtrl';
import { CaveLootData } from './CaveLootData';
import { CaveLootDraws, type DrawCount } from './CaveLootDraws';

const effects = { treasure: 4164018, draw: 4164022 };
/**
 * Runs parallel to the two labels in FlushCosts: index 0 is the single draw, index 1 the tenfold
 * one.
 */
const counts: readonly DrawCount[] = [1, 10];

/** The hub's page of the cave: draws for tokens. */
class CaveLootMainView extends HubPanel {
  override viewNode = {
    BtnHuoDong: child<UIObject>(),
    timer: child<TimeMeter>(),
    topshow: child<UIList>(),
    redPoint: child<RedPoint>(),
    BtnOne: child<UIObject>(),
    BtnTen: child<UIObject>(),
    OneLbl: child<UIText>(),
    TenLbl: child<UIText>(),
    lbl_zhekou: child<UIText>(),
    baodi_time: child<UIText>(),
    BtnJump: child<UIButton>(),
    btn_gailu: child<UIObject>(),
    baodi_show: child<UIObject>(),
    GetEffect: child<UIEffectShow>(),
    OneEffect: child<UIEffectShow>(),
    BtnAdv: child<UIObject>(),
  };

  protected override InitPanel(): void {
    const { BtnHuoDong, BtnOne, BtnTen, lbl_zhekou, btn_gailu, GetEffect, BtnAdv } = this.viewNode;
    const data = CaveLootData.Inst();
    UH.SetText(lbl_zhekou, Format(Language.CaveLoot.Zhe, data.GetCaveLootOtherConfig()?.discount_show));
    GetEffect.PlayEff(effects.treasure);
    BtnHuoDong.onClick(() => openTokens(CaveLootPage.Tasks));
    BtnOne.onClick(() => this.draw(1));
    BtnTen.onClick(() => this.draw(10));
    btn_gailu.onClick(() => ViewManager.Inst().OpenView(CaveLootCapView));
    this.offerAdvert(BtnAdv, AdType.canvas_ling, Language.adv.canvas_ling);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushCosts(), 'OtherChange');
    this.AddSmartDataCare(data.ResultData, () => this.Flush());
    // The listeners above serve later changes; these two calls fill the page with what is known
    // already.
    this.Flush();
    this.FlushCosts();
  }

  override OnShow(): void {
    // Stopping the effect does not call off its draw: if that has not gone out yet, the timer in
    // CaveLootDraws still sends it.
    this.viewNode.OneEffect.StopEff(effects.draw, false);
  }

  private Flush(): void {
    const { topshow, baodi_time, baodi_show, timer, redPoint } = this.viewNode;
    const data = CaveLootData.Inst();
    const items = data.GetMainSpecialItemShow().map(({ reward_id }) => reward_id);
    topshow.SetData(Item.DefaultCreateListItem(items, { is_num: true }));
    // Stays hidden before the first message, because GetBaoDiTimes then counts from 0 draws and
    // gives the full period, which need not be the player's own number.
    baodi_show.visible =
      data.CaveLootInfo !== undefined && data.GetCaveLootOtherConfig()?.can_cumulative_bao_di === 1;
    UH.SetText(baodi_time, Format(Language.CaveLoot.BaoDiDesc, data.GetBaoDiTimes()));
    redPoint.SetNum(data.GetAllRed());
    this.showTimeLeft(timer, data.type);
  }

  private FlushCosts(): void {
    const { OneLbl, TenLbl } = this.viewNode;
    for (const [index, text] of [OneLbl, TenLbl].entries()) {
      const { item_id, num } = CaveLootDraws.Inst().GetCost(counts[index]!);
      UH.SetText(text, Format(Language.CaveLoot.UseNum, Item.GetNum(item_id), num));
    }
  }

  /** Without the skip toggle a draw follows its effect. */
  private draw(count: DrawCount): void {
    const draws = CaveLootDraws.Inst();
    const { BtnJump, OneEffect } = this.viewNode;
    // Tokens promised to draws that still wait for their effect count as spent here. At costs of 1
    // and 9, a waiting single draw leaves 8 of 9 tokens, so a tenfold draw is refused although the
    // bag still shows 9.
    if (!draws.CanDraw(count)) {
      PublicPopupCtrl.Inst().Center(Language.OpenServer.ItemNotEnough);
      openTokens(CaveLootPage.Shop);
    } else if (BtnJump.selected) CaveLootCtrl.Inst().SendChouJiang(count);
    else draws.DrawAfter(count, (shown) => OneEffect.PlayEff(effects.draw, shown));
  }
}

/**
 * Shared by the tasks button and by a draw that lacks tokens; `sel` carries the wanted page.
 */
function openTokens(sel: CaveLootPage): void {
  ViewManager.Inst().OpenView(CaveLootActivityView, { sel });
}

/** For the hub that shows the page. */
export const caveLootComponents: ExtendCfg[] = [{ ResName: 'CaveLootMain', ExtendsClass: CaveLootMainView }];
