/*
 * Lists one row for each boss type, showing the level to fight next and its rewards, and opens
 * `ShuXingBossInfoView` for the chosen boss. The view watches `ActInfo` and hands the list fresh
 * rows on a change; the row classes only draw what they are given. Fighting itself is left to the
 * view that opens.
 */
import { Language } from '#config/Language';
import type { ShuXingBossRow } from '#config/tables/contests';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ShuXingBossData } from './ShuXingBossData';
import { ShuXingBossInfoView } from './ShuXingBossInfoView';

class RewardItem extends BaseItem<Item> {
  override viewNode = { ItemCell: child<ItemCell>() };

  /**
   * The cell inside does the drawing; this class only lets a list of `Item` values feed it.
   */
  override SetData(item: Item): void {
    super.SetData(item);
    this.viewNode.ItemCell.SetData(item);
  }
}

class ShuXingBossListItem extends BaseItem<ShuXingBossRow> {
  override viewNode = {
    Icon: child<UILoader>(),
    Name: child<UIText>(),
    BtnChallenge: child<UIButton>(),
    RewardList: child<UIList>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // Bound at construction because `SetData` can run many times for one cell. The boss type is
    // read at the click, so it is the one the row shows then.
    this.viewNode.BtnChallenge.onClick(() => {
      ViewManager.Inst().OpenView(ShuXingBossInfoView, { boss_type: this.GetData().boss_type });
    });
  }

  override SetData(row: ShuXingBossRow): void {
    // Stores the row that the click handler reads through `GetData`.
    super.SetData(row);
    const { Icon, Name, RewardList } = this.viewNode;
    UH.SetIcon(Icon, Item.GetIconId(row.level_icon_id), ICON_TYPE.ITEM);
    UH.SetText(Name, row.game_name);
    const rewards = ShuXingBossData.Inst().GetRewardList(row.reward_group);
    // The table gives plain amounts, while `RewardItem` takes `Item` objects, so they are
    // converted first.
    RewardList.SetData(Item.DefaultCreateListItem(rewards));
  }
}

/** The bosses, one for each attribute. */
@registView
export class ShuXingBossListView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ShuXingBossList',
    ViewName: 'ShuXingBossListView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * `RewardItem` belongs to the list inside each boss row, yet it is registered here with the row
   * class, as the view holds both.
   */
  protected override extendsCfg = [
    { ResName: 'ShuXingBossListItem', ExtendsClass: ShuXingBossListItem },
    { ResName: 'RewardItem', ExtendsClass: RewardItem },
  ];
  protected override viewNode = { Board: child<CommonBoard2>(), BossList: child<UIList>() };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this, Language.ShuXingBoss.ListTitle));
    this.AddSmartDataCare(ShuXingBossData.Inst().ActInfo, () => this.Flush());
    this.Flush();
  }

  private Flush(): void {
    // Rows are built anew from the progress: table rows of types 1, 1 and 2 give two entries, and
    // clearing a level swaps that type's row for its next level.
    this.viewNode.BossList.SetData(ShuXingBossData.Inst().GetBossList());
  }
}
