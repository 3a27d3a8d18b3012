import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RechargeData } from '#game/orders/RechargeData';
import type { RedPoint } from '#game/widgets/RedPoint';
import { clock, type TimerId } from '#platform/clock';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { LeiChong_OP_TYPE } from './LeiChong_OP_TYPE';
import { LeiChongYouLiCtrl } from './LeiChongYouLiCtrl';
import { type LeiChongTier, LeiChongYouLiData } from './LeiChongYouLiData';

const claimableEffect = 4164011;
const noEffect = -1;
/** The preview moves on by one cell, when it has more than fit. */
const previewStep = 144;
const previewFits = 4;
const previewPause = 3000;

class LeiChongCell extends BaseItem<LeiChongTier> {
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

  override SetData(tier: LeiChongTier): void {
    super.SetData(tier);
    const { row, isFetched, isReached } = tier;
    const { ImgFetched, TxtDesc, ListReward, BtnFetch, RedPoint } = this.viewNode;
    const { LingQu, WeiDaCheng } = Language.ActCommon;
    const isClaimable = isReached && !isFetched;
    ImgFetched.visible = isFetched;
    BtnFetch.visible = !isFetched;
    BtnFetch.title = isReached ? LingQu : WeiDaCheng;
    UH.SetText(TxtDesc, Format(Language.LeiChong.Desc, RechargeData.GoldToMoney(row.diamond)));
    const eff = isClaimable ? claimableEffect : noEffect;
    ListReward.SetData(
      Item.DefaultCreateListItem(row.reward_item, { is_gray: isFetched, is_click: true, is_num: true, eff }),
    );
    RedPoint.SetNum(isClaimable);
  }

  private OnClickFetch(): void {
    const { row, isReached } = this.GetData();
    if (!isReached) {
      PublicPopupCtrl.Inst().Center(Language.LeiChong.WeiDaCheng);
      return;
    }
    const data = LeiChongYouLiData.Inst();
    const isFetched = () =>
      data.GetLeiChongData().list.some((tier) => tier.row.seq === row.seq && tier.isFetched);
    const fetch = () => LeiChongYouLiCtrl.Inst().SendReq(LeiChong_OP_TYPE.FETCH, row.seq);
    askOnce(`recharge tier ${row.seq}`, data.ResultData, isFetched, fetch);
  }
}

/** The recharge hub's page of the rewards for the whole recharge. */
class LeiChongYouLiPanel extends HubPanel {
  override viewNode = {
    ProGress: child<UIProgressBar>(),
    TxtNext: child<UIText>(),
    GpNext: child<UIObject>(),
    ListReward: child<UIList>(),
    BtnChongZhi: child<UIButton>(),
    List: child<UIList>(),
  };
  private previewTimer: TimerId | undefined;

  protected override InitPanel(): void {
    const { ListReward, BtnChongZhi, List } = this.viewNode;
    const preview = Cfg.CfgLeiChong?.item_show[0]?.reward_id ?? [];
    ListReward.loops = true;
    ListReward.SetData(Item.DefaultCreateListItem(preview, { is_click: true, is_num: true }));
    ListReward.scrollPane.scrollStep = previewStep;
    if (preview.length > previewFits)
      this.previewTimer = clock.setInterval(() => this.movePreview(), previewPause);
    List.setVirtual();
    BtnChongZhi.onClick(() => ViewManager.Inst().OpenViewByKey(Mod.Shop.DiamondShop));
    this.AddSmartDataCare(LeiChongYouLiData.Inst().ResultData, () => this.Flush(), 'info');
    this.AddSmartDataCare(RechargeData.Inst().ResultData, () => this.Flush(), 'is_change');
    this.Flush();
  }

  override OnShow(): void {
    this.movePreview();
  }

  private movePreview(): void {
    if (this.visible && this.previewTimer !== undefined) this.viewNode.ListReward.scrollPane.step(1, true);
  }

  private Flush(): void {
    const data = LeiChongYouLiData.Inst();
    if (!data.IsLeiChongActShow()) return;
    const { ProGress, TxtNext, GpNext, List } = this.viewNode;
    const { list, value, next } = data.GetLeiChongData();
    const missing = Math.ceil(RechargeData.GoldToMoney(next - value));
    List.SetData(list);
    ProGress.max = next;
    ProGress.value = value;
    ProGress.title = `${RechargeData.GoldToMoney(value)}/${RechargeData.GoldToMoney(next)}`;
    UH.SetText(TxtNext, Format(Language.LeiChong.NextTip, missing));
    TxtNext.visible = missing > 0;
    GpNext.visible = missing > 0;
  }

  override onDestroy(): void {
    super.onDestroy();
    clock.clear(this.previewTimer);
  }
}

/** For the hub that shows the page. */
export const leiChongYouLiComponents: ExtendCfg[] = [
  { ResName: 'PanelLeiChongYouLi', ExtendsClass: LeiChongYouLiPanel },
  { ResName: 'LeiChongCell', ExtendsClass: LeiChongCell },
];
