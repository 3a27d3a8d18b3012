/*
 * Lists the daily reward for the floor the player has reached and lets the player claim it.
 * Opening the window and each watched change of the tower data run the same refresh, which reads
 * the present state anew and sets the list and the button from it. A claim changes nothing on
 * screen by itself: it sends a request, and the button turns to its claimed state when the data
 * says so.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { InscriptionCtrl } from '../InscriptionCtrl';
import { InscriptionData } from '../InscriptionData';
import { RUNE_REQ_TYPE } from '../RUNE_REQ_TYPE';
import { CfgTowerDayRewardLevel } from './towerRows';

class InscriptionRewardViewRewardItem extends BaseItem<ItemAmount> {
  override viewNode = { CellShow: child<ItemCell>(), NameShow: child<UIText>() };

  override SetData(reward: ItemAmount): void {
    super.SetData(reward);
    this.viewNode.CellShow.SetData(Item.Create(reward, { is_num: true }));
    UH.SetText(this.viewNode.NameShow, Item.GetName(reward.item_id));
  }
}

/** What the tower brings today. */
@registView
export class InscriptionRewardView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionReward',
    ViewName: 'InscriptionRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ItemReward', ExtendsClass: InscriptionRewardViewRewardItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    RewardList: child<UIList>(),
    BtnGet: child<CommonButtonBuy>(),
  };

  override InitData(): void {
    const { Board, BtnGet } = this.viewNode;
    const { flush_info } = InscriptionData.Inst();
    Board.SetData(new BoardData(this));
    BtnGet.onClick(this.OnClickGet, this);
    this.AddSmartDataCare(flush_info, () => this.Flush(), 'tower_reward_flush', 'inscription_info_flush');
    this.Flush();
  }

  private Flush(): void {
    const { RewardList, BtnGet } = this.viewNode;
    const { DayRewardGet, DayRewardGeted } = Language.Inscription.Tower;
    const { tower_level, daily_reward } = InscriptionData.Inst().RuneInfo();
    const isClaimed = daily_reward === 1;
    // A floor without a reward row gives an empty list, so rewards shown earlier do not stay.
    RewardList.SetData(CfgTowerDayRewardLevel(tower_level)?.reward ?? []);
    BtnGet.SetTitle(isClaimed ? DayRewardGeted : DayRewardGet);
    // At floor 0 the button is grey but still takes taps, because OnClickGet then explains why
    // there is nothing to claim. Once the reward is claimed it is grey and dead.
    BtnGet.greyed = isClaimed || tower_level === 0;
    BtnGet.touchable = !isClaimed;
  }

  private OnClickGet(): void {
    const data = InscriptionData.Inst();
    if (data.RuneInfo().tower_level === 0) {
      PublicPopupCtrl.Inst().Center(Language.Inscription.Tower.DayReward0Tips);
      return;
    }
    // The request counts as answered when daily_reward reads 1. The test calls RuneInfo() each
    // time it runs, so it sees the present state and not the one at the moment of the tap.
    askOnce(
      'inscription day',
      data.flush_info,
      () => data.RuneInfo().daily_reward === 1,
      () => InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.FETCHDAYREWARD),
    );
  }
}
