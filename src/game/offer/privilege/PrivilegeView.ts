/*
 * Shows the privilege cards on tabs, and lets the player buy the selected one or take its gift of
 * the day. A flush of the card data refills the tabs, and the tab list is handed FlushPage to draw
 * the page of the selected card. The button works out the same card and state again when tapped,
 * so it acts on the data as it is then. A separate flag starts the effect for the highest card.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { PrivilegeRewardRow } from '#config/tables/cards';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import { RechargeType } from '#game/orders/RechargeType';
import { ManualData } from '#game/role/ManualData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RoleTitleItem2 } from '#game/widgets/RoleTitleItem';
import { clock, type TimerId } from '#platform/clock';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { BenefitCell } from '../BenefitCell';
import { EmperorImproveView } from '../emperor/EmperorImproveView';
import { EMPEROR_CARD } from './PRIVILEGE_TYPE';
import { PrivilegeCtrl } from './PrivilegeCtrl';
import { PrivilegeData } from './PrivilegeData';

const emperorEffect = 4169049;
const emperorEffectTime = 2300;

class PrivilegeTabBtn extends BaseItemGB<PrivilegeRewardRow> {
  override SetData(card: PrivilegeRewardRow): void {
    super.SetData(card);
    this.title = card.name;
    // The icon's name is built from the card type, so card 2 needs an Icon2 in the Privilege
    // package.
    this.icon = `ui://Privilege/Icon${card.card_type}`;
  }
}

interface PrivilegeReward {
  item: ItemAmount;
  isFetched: boolean;
}

/**
 * One gift on the page. A taken one has its item greyed and masked, and shows the Gou node as
 * well.
 */
class PrivilegeRewardCell extends BaseItem<PrivilegeReward> {
  override viewNode = { Cell: child<ItemCell>(), Gou: child<UIObject>() };

  override SetData(reward: PrivilegeReward): void {
    super.SetData(reward);
    const { item, isFetched } = reward;
    this.viewNode.Cell.SetData(Item.Create(item, { is_num: true, is_gray: isFetched, mask_icon: isFetched }));
    this.viewNode.Gou.visible = isFetched;
  }
}

/** The privilege cards: a tab for each that the player has or can buy, with what it grants and its gifts. */
@registView
export class PrivilegeView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Privilege',
    ViewName: 'PrivilegeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'PrivilegeTabBtn', ExtendsClass: PrivilegeTabBtn },
    { ResName: 'PrivilegeRewardCell', ExtendsClass: PrivilegeRewardCell },
    { ResName: 'PrivilegeItemCell', ExtendsClass: BenefitCell },
  ];
  protected override viewNode = {
    Title: child<UILoader>(),
    Name: child<UIText>(),
    Desc: child<UIText>(),
    BtnClose: child<UIObject>(),
    RoleTitle: child<RoleTitleItem2>(),
    TitleAttr: child<UIText>(),
    RewardDesc: child<UIText>(),
    DailyRewardList: child<UIList>(),
    BtnEmperor: child<UIObject>(),
    Button: child<CommonButtonBuy>(),
    PrivilegeList: child<UIList>(),
    TabList: child<UIList>(),
    EffectShow: child<UIEffectShow>(),
  };
  /**
   * The pending stop of the effect, kept so that a new start or closing the view can cancel it.
   */
  private effectTimer: TimerId | undefined;

  override InitData(): void {
    const { BtnClose, BtnEmperor, Button } = this.viewNode;
    const { FlushData } = PrivilegeData.Inst();
    BtnClose.onClick(this.closeView, this);
    BtnEmperor.onClick(() => ViewManager.Inst().OpenView(EmperorImproveView));
    Button.onClick(this.OnClickButton, this);
    this.AddSmartDataCare(FlushData, () => this.FlushTabs(), 'flush');
    // This field is watched apart from 'flush' because it changes later: a purchase flushes at
    // once, but the flag is set only when the reward view calls back.
    this.AddSmartDataCare(FlushData, () => this.PlayEmperorEffect(), 'is_first_active_2');
    this.FlushTabs();
  }

  private FlushTabs(): void {
    const { TabList } = this.viewNode;
    // With nothing selected the index is negative, and the first tab is taken. Otherwise the
    // selection is kept, so after buying card 0 the player stays on it while the tab of card 1
    // appears.
    const selected = Math.max(TabList.selectedIndex, 0);
    TabList.SetData(PrivilegeData.Inst().GetOfferedCards(), () => this.FlushPage(), selected);
  }

  /** The card whose page is on show. */
  private get card(): PrivilegeRewardRow | undefined {
    // The tab's index is used as an index into the whole card table. That holds only while the
    // offered cards are an unbroken run from the table's start and each card's type equals its
    // place there.
    const index = Math.max(this.viewNode.TabList.selectedIndex, 0);
    return PrivilegeData.Inst().GetPrivilegeRewardCfgByCardType(index);
  }

  private FlushPage(): void {
    const { card } = this;
    if (card === undefined) return;
    const { card_type, name, buy_money, buy_reward_item, day_reward_item, chenghao_seq } = card;
    const data = PrivilegeData.Inst();
    const isActive = data.IsPrivilegeActive(card_type);
    // The taken mark counts only for a card that is held, so the gifts of a card still to be
    // bought are not greyed.
    const isFetched = isActive && data.IsPrivilegeRewardFetch(card_type);
    const { Title, Name, Desc, RewardDesc, DailyRewardList, BtnEmperor, Button, PrivilegeList } =
      this.viewNode;
    UH.SpriteName(Title, 'Privilege', `_LocTeQuanTitle${card_type}`);
    UH.SetText(Name, name);
    UH.SetText(Desc, RechargeData.UnitStrByGold(buy_money));
    Desc.visible = !isActive;
    // A card whose chenghao_seq finds no title row falls back to title 0.
    this.showTitle(Cfg.CfgTitleCfgData?.titile[chenghao_seq]?.for_item_id ?? 0);
    PrivilegeList.SetData(data.GetPrivilegeCfgByCardType(card_type));
    const { DailyReward, ActiveReward } = Language.Privilege;
    UH.SetText(RewardDesc, isActive ? DailyReward : ActiveReward);
    // Before the purchase the list shows what buying brings once, afterwards what the card brings
    // every day.
    const gifts = isActive ? day_reward_item : buy_reward_item;
    DailyRewardList.SetData(gifts.map((item) => ({ item, isFetched })));
    const { YiLingQu, LingQu } = Language.ActCommon;
    // There are three states: taken, ready to take and not yet bought. OnClickButton splits on the
    // same two checks, so the title and the action have to change together.
    Button.SetTitle(isFetched ? YiLingQu : isActive ? LingQu : Language.Common.active);
    Button.greyed = isFetched;
    BtnEmperor.visible = isActive && card_type === EMPEROR_CARD;
  }

  private showTitle(title: number): void {
    const { RoleTitle, TitleAttr } = this.viewNode;
    RoleTitle.SetData({ title, level: ManualData.Inst().GetLevel() });
    // Each attribute of the title becomes one line, its name, a plus sign and the formatted value.
    const lines = Item.GetTitleAttr(title).map(
      ({ type, add }) => `${AttrListName[type]}+${AttrHelper.Percent(type, add)}`,
    );
    UH.SetText(TitleAttr, lines.join('\n'));
  }

  private OnClickButton(): void {
    const { card } = this;
    const data = PrivilegeData.Inst();
    if (card === undefined) return;
    const { card_type, buy_money, name } = card;
    // Whether the card is held is asked first, since its daily gift means nothing before that.
    if (!data.IsPrivilegeActive(card_type)) {
      buyOffer(RechargeType.TE_QUAN, buy_money, name, card_type);
    } else if (data.IsPrivilegeRewardFetch(card_type)) {
      PublicPopupCtrl.Inst().Center(Language.Privilege.FetchedTip);
    } else {
      // The key holds the card type, so requests for different cards are kept apart. The gift's
      // taken bit in the data is what tells that the request has been answered.
      askOnce(
        `privilege ${card_type}`,
        data.FlushData,
        () => data.IsPrivilegeRewardFetch(card_type),
        () => PrivilegeCtrl.Inst().SendTeQuanReq(card_type),
      );
    }
  }

  private PlayEmperorEffect(): void {
    const { EffectShow } = this.viewNode;
    // The flag also goes back to false when the data is reset for another role, and that change
    // must not play anything.
    if (!PrivilegeData.Inst().FlushData.is_first_active_2) return;
    EffectShow.PlayEff(emperorEffect);
    // A stop left over from an earlier start would cut the new effect short.
    clock.clear(this.effectTimer);
    this.effectTimer = clock.setTimeout(() => EffectShow.StopAllEff(), emperorEffectTime);
  }

  override CloseCallBack(): void {
    // Otherwise the stop could still run on the effect node after the view has closed.
    clock.clear(this.effectTimer);
  }
}
