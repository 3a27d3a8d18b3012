/*
 * Shows the next level of one boss type, with its rewards, fights left and model, and starts a
 * fight or a call for help. Only the boss type is fixed when the view opens. The level is worked
 * out from `ShuXingBossData` at each redraw and each click, so the view moves on by itself when a
 * level is cleared.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { ZhuZhanCtrl } from '#game/assist/ZhuZhanCtrl';
import { ZhuZhanType } from '#game/assist/ZhuZhanType';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { MonsterData } from '#game/battle/MonsterData';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ShuXingBossCtrl } from './ShuXingBossCtrl';
import { ShuXingBossData } from './ShuXingBossData';

/** One boss: to fight alone or with the help of others. */
@registView
export class ShuXingBossInfoView extends BaseView<{ boss_type: number }> {
  protected override viewRegcfg = {
    UIPackName: 'ShuXingBossInfo',
    ViewName: 'ShuXingBossInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    RewardList: child<UIList>(),
    Desc: child<UIText>(),
    Times: child<UIText>(),
    ModelShow: child<UIModelShow>(),
    BtnChallenge: child<UIButton>(),
    BtnHelp: child<UIButton>(),
  };

  override InitData({ boss_type }: { boss_type: number }): void {
    const { Board, BtnChallenge, BtnHelp } = this.viewNode;
    const data = ShuXingBossData.Inst();
    Board.SetData(new BoardData(this));
    Board.SetBgVisible(false);
    this.whileTimesLeft(BtnChallenge, () => ShuXingBossCtrl.Inst().SendBattle(boss_type));
    this.whileTimesLeft(BtnHelp, () => {
      // Looked up at the click, so the invitation names the level that is next at that time, not
      // the one from when the view opened.
      const level = data.GetBossCfgByBossType(boss_type)?.level;
      ZhuZhanCtrl.Inst().SendInviteHelp(ZhuZhanType.TYPE_BOSS, boss_type, level);
    });
    // The care redraws when the level or the count changes; the direct call below draws the first
    // state.
    this.AddSmartDataCare(data.ActInfo, () => this.Flush(boss_type));
    this.Flush(boss_type);
  }

  /**
   * The count is checked inside the click handler because it can drop to 0 while the view is open.
   * The button stays clickable and then explains why nothing happens.
   */
  private whileTimesLeft(button: UIButton, act: () => void): void {
    button.onClick(() => {
      if (ShuXingBossData.Inst().GetLeftTimes() > 0) act();
      else PublicPopupCtrl.Inst().Center(Language.ShuXingBoss.NoTimes);
    });
  }

  /** What a fight has brought shows when the fight does. */
  private Flush(type: number): void {
    // When `check` returns true, this pass draws nothing and leaves the work to the callback,
    // which runs `Flush` again and reads the data as it is by then.
    if (BattleCtrl.Inst().check(this, () => this.Flush(type))) return;
    const { Board, RewardList, Desc, Times, ModelShow } = this.viewNode;
    const data = ShuXingBossData.Inst();
    const row = data.GetBossCfgByBossType(type);
    if (row === undefined) return;
    Board.SetTitle(row.game_name);
    RewardList.SetData(Item.DefaultCreateListItem(data.GetRewardList(row.reward_group)));
    UH.SetText(Desc, row.level_txt);
    // With 5 fights a day and 2 done, the text gets 3 and 5; the first number can't fall below 0.
    UH.SetText(Times, Format(Language.ShuXingBoss.RemainTimes, data.GetLeftTimes(), data.GetMaxTimes()));
    const monster = MonsterData.Inst().CfgMonster(row.monster_icon);
    // A monster without a row leaves the model unchanged, while the texts and rewards are still
    // updated.
    if (monster !== undefined) ModelShow.setPath(ResPath.Npc(monster.res_id));
  }
}
