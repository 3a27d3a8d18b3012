import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { COLORS } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { TERRITORY_REQ } from './TERRITORY_REQ';
import { TerritoryBotGet } from './TerritoryBotGet';
import { TerritoryCtrl } from './TerritoryCtrl';
import { TerritoryData } from './TerritoryData';
import { TerritoryInfoItem } from './TerritoryInfoItem';
import { TerritoryTips } from './TerritoryTips';

const buyAnchor = 'TerritoryInfoGetBtn';
/** By the row of efficiency, from lively to worn out. */
const stateColors = [COLORS.Red7, COLORS.Green4, COLORS.Blue4, COLORS.Gray4];

/** The player's bots: how lively they are, where they work, and what another one costs. */
@registView
export class TerritoryInfoView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TerritoryInfo',
    ViewName: 'TerritoryInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'InfoItem', ExtendsClass: TerritoryInfoItem }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    RewardCount: child<UIText>(),
    State: child<UIText>(),
    Speed: child<UIText>(),
    BotNum: child<UIText>(),
    Level: child<UIText>(),
    BotNum2: child<UIText>(),
    BtnGet: child<UIButton>(),
    CostNum: child<UIText>(),
    CostIcon: child<UILoader>(),
    ItemNum1: child<UIText>(),
    GetRedPoint: child<RedPoint>(),
    BtnTip: child<UIButton>(),
    List: child<UIList>(),
    NullDesc: child<UIObject>(),
  };

  override InitData(): void {
    const { Board, BtnGet, BtnTip } = this.viewNode;
    const { FlushData } = TerritoryData.Inst();
    Board.SetData(new BoardData(this, Language.Territory.MainName));
    BtnGet.onClick(this.OnClickBuy, this);
    BtnTip.onClick(() => ViewManager.Inst().OpenView(TerritoryTips));
    this.AddSmartDataCare(FlushData, () => this.flush(), 'flush_info');
    this.AddSmartDataCare(FlushData, () => this.flushList(), 'flush_bot');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushMeat(), 'OtherChange');
    hooks.guideAnchor(buyAnchor, BtnGet);
    this.flush();
    this.flushList();
  }

  private flush(): void {
    const nodes = this.viewNode;
    const texts = Language.Territory;
    const data = TerritoryData.Inst();
    const { my_territory } = data;
    this.flushMeat();
    if (my_territory === undefined) return;
    const { rewardCount, botNum, territoryLevel } = my_territory;
    const { seq = 1, efficiency = 0 } = data.GetEfficiency(rewardCount) ?? {};
    UH.SetText(nodes.RewardCount, Format(texts.CurRewardCount, rewardCount, data.GetOtherCfg()?.max_num));
    UH.SetText(nodes.State, Format(texts.StateDesc, texts.BotState[seq - 1]), stateColors[seq - 1]);
    UH.SetText(nodes.Speed, Format(texts.SpeedDesc, efficiency));
    UH.SetText(nodes.BotNum, Format(texts.BotNum2, botNum));
    UH.SetText(nodes.Level, Format(texts.Level2, territoryLevel));
    UH.SetText(nodes.BotNum2, Format(texts.BotNum3, data.freeBots, botNum));
    const price = data.BuyCfg(data.BuyCount)?.bug_price;
    UH.SetText(nodes.CostNum, price ?? texts.BuyLimit);
    nodes.CostIcon.visible = price !== undefined;
  }

  private flushMeat(): void {
    const { ItemNum1, GetRedPoint, CostIcon } = this.viewNode;
    const data = TerritoryData.Inst();
    const { meat_id = 0 } = data.GetOtherCfg() ?? {};
    UH.GoldIcon(CostIcon, meat_id);
    UH.SetText(ItemNum1, DataHelper.ConverMoney(Item.GetNum(meat_id)));
    GetRedPoint.SetNum(data.GetBotRedPoint());
  }

  private flushList(): void {
    const { bot_list = [] } = TerritoryData.Inst();
    this.viewNode.List.SetData(bot_list);
    this.viewNode.NullDesc.visible = bot_list.length === 0;
  }

  private OnClickBuy(): void {
    const { BuyLimit, BuySucc } = Language.Territory;
    const data = TerritoryData.Inst();
    const bought = data.BuyCount;
    if (data.BuyCfg(bought) === undefined) {
      PublicPopupCtrl.Inst().Center(BuyLimit);
      return;
    }
    askOnce(
      'territory bot',
      data.FlushData,
      () => data.BuyCount > bought,
      () => TerritoryCtrl.Inst().SendTerritoryReq(TERRITORY_REQ.BUY),
      (isBought) => {
        if (!isBought) return;
        PublicPopupCtrl.Inst().Center(BuySucc);
        ViewManager.Inst().OpenView(TerritoryBotGet);
      },
    );
  }

  override CloseCallBack(): void {
    hooks.guideAnchor(buyAnchor, null);
  }
}
