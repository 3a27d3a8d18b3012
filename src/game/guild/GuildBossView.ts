import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { BattleData } from '#game/battle/BattleData';
import type { DialogTipsParam } from '#game/dialogs/DialogTipsView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import { levelText } from '#game/widgets/levelText';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGP } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { GuildBossRewardView } from './GuildBossRewardView';
import { GuildCtrl } from './GuildCtrl';
import { GuildData } from './GuildData';

const bossFight = 'guild boss';

/** The boss's life is counted in hundredths of a percent. */
const fullLife = 10_000;

class GuildBossViewProgressBlood extends BaseItemGP<number> {
  override viewNode = { ValShow: child<UIText>() };

  override SetData(life: number): void {
    super.SetData(life);
    this.max = fullLife;
    this.value = life;
    UH.SetText(this.viewNode.ValShow, Format(Language.Guild.GuildBoss.ProgressValShow, life / 100));
  }
}

/** The boss that the guild's members wear down together. */
@registView
export class GuildBossView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GuildBoss',
    ViewName: 'GuildBossView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ProgressBlood', ExtendsClass: GuildBossViewProgressBlood }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnReward: child<UIObject>(),
    BtnFight: child<UIObject>(),
    LevelShow: child<UIText>(),
    TimesShow: child<UIText>(),
    ProgressBlood: child<GuildBossViewProgressBlood>(),
    CellShow: child<ItemCell>(),
    UIModelShow: child<UIModelShow>(),
    RedPointShow: child<RedPoint>(),
  };

  override InitData(): void {
    const { Board, BtnReward, BtnFight } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnReward.onClick(() => ViewManager.Inst().OpenView(GuildBossRewardView));
    BtnFight.onClick(this.OnClickFight, this);
    this.AddSmartDataCare(GuildData.Inst().ResultData, () => this.FlushInfo(), 'Info');
    this.FlushInfo();
  }

  /** What a fight has changed shows once the fight can be seen. */
  private FlushInfo(): void {
    if (BattleCtrl.Inst().check(this, () => this.FlushInfo())) return;
    const data = GuildData.Inst();
    const { bossLevel, bossFightTime, bossHpPer } = data.ResultData.Info;
    const isPassed = data.IsGuildBossPass();
    const boss = data.CfgBossInfoBySeq(isPassed ? bossLevel - 1 : bossLevel);
    const { LevelShow, TimesShow, ProgressBlood, CellShow, BtnFight, RedPointShow } = this.viewNode;
    const { PassTips, TimesShow: timesText } = Language.Guild.GuildBoss;
    const win = data.CfgOtherWin();
    UH.SetText(LevelShow, boss && levelText(boss.boss_seq + 1));
    UH.SetText(
      TimesShow,
      isPassed ? PassTips : Format(timesText, data.CfgBossFightTimeMax() - bossFightTime),
    );
    ProgressBlood.SetData(isPassed ? 0 : bossHpPer);
    if (boss) this.viewNode.UIModelShow.setPath(ResPath.Npc(boss.res_id));
    CellShow.SetData(win && Item.Create(win, { is_num: true }));
    BtnFight.greyed = isPassed;
    BtnFight.touchable = !isPassed;
    RedPointShow.SetNum(data.GetGuildBossRedPoint());
  }

  /** Which fight comes next, and its price, is known again with the answer to the last one. */
  private OnClickFight(): void {
    if (BattleData.Inst().check()) return;
    const { nextFight, ResultData } = GuildData.Inst();
    if (ResultData.Info.bossHpPer === 0) PublicPopupCtrl.Inst().Center(Language.Guild.GuildBoss.end);
    else if (nextFight?.fight_item_num) PublicPopupCtrl.Inst().AskFirst(bossFight, priceQuestion);
    else fightBoss();
  }
}

/** Nothing once the next fight is free. */
function priceQuestion(): DialogTipsParam | undefined {
  const { fight_item_num, fight_item_id = 0 } = GuildData.Inst().nextFight ?? {};
  if (!fight_item_num) return undefined;
  const desc = Format(Language.Guild.GuildBoss.FightTips, fight_item_num, Item.GetName(fight_item_id));
  return { desc, type: DialogTipsTypes.guild_fight, cb: fightBoss };
}

function fightBoss(): void {
  const { ResultData } = GuildData.Inst();
  askChange(
    bossFight,
    ResultData,
    () => ResultData.Info.bossFightTime,
    () => GuildCtrl.Inst().SendGuildReqFightBoss(),
  );
}
