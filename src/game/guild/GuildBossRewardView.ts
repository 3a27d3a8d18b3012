import { Language } from '#config/Language';
import type { GuildBossPropertyRow } from '#config/tables/social';
import { Item } from '#game/bag/Item';
import { levelText } from '#game/widgets/levelText';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GuildCtrl } from './GuildCtrl';
import { GuildData } from './GuildData';

class GuildBossRewardViewShowItem extends BaseItem<GuildBossPropertyRow> {
  override viewNode = { BtnGet: child<UIButton>(), LevelShow: child<UIText>(), RewardList: child<UIList>() };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnGet.onClick(() => {
      const { boss_seq } = this.GetData();
      const data = GuildData.Inst();
      askOnce(
        `guild boss reward ${boss_seq}`,
        data.ResultData,
        () => data.GetGuildBossRewardIsGet(boss_seq).is_get,
        () => GuildCtrl.Inst().SendGuildReqFetchPassReward(boss_seq),
      );
    });
  }

  override SetData(boss: GuildBossPropertyRow): void {
    super.SetData(boss);
    const { BtnGet, LevelShow, RewardList } = this.viewNode;
    const { is_get, can_get } = GuildData.Inst().GetGuildBossRewardIsGet(boss.boss_seq);
    const { BtnGet: claim, BtnGeted: claimed } = Language.Guild.GuildBoss;
    UH.SetText(LevelShow, levelText(boss.boss_seq + 1));
    RewardList.SetData(Item.DefaultCreateListItem(boss.win));
    BtnGet.greyed = is_get || !can_get;
    BtnGet.touchable = !is_get;
    BtnGet.title = is_get ? claimed : claim;
  }
}

/** What every member gets for each boss that the guild has beaten. */
@registView
export class GuildBossRewardView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GuildBossReward',
    ViewName: 'GuildBossRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ShowItem', ExtendsClass: GuildBossRewardViewShowItem }];
  protected override viewNode = { Board: child<CommonBoard2>(), ShowList: child<UIList>() };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this));
    this.AddSmartDataCare(GuildData.Inst().ResultData, () => this.FlushList(), 'RoleInfo');
    this.FlushList();
  }

  private FlushList(): void {
    this.viewNode.ShowList.SetData(GuildData.Inst().GetBossRewardsShow());
  }
}
