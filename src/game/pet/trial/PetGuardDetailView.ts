/*
 * Shows one stage of the pets' trials and starts its next fight. The stage number given on opening
 * is kept by the callbacks, and Flush draws the window from PetGuardData, at once and again when
 * need_flush changes. The reward cells send their own claims, whose effect shows here after the
 * server's next message has raised that counter.
 */
import { Language } from '#config/Language';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PET_GUARD_OP_TYPE } from './PET_GUARD_OP_TYPE';
import { PetGuardCtrl } from './PetGuardCtrl';
import { PetGuardData } from './PetGuardData';
import { PetGuardRewardCell } from './PetGuardRewardCell';

class PetGuardRuleCell extends BaseItem<string> {
  override viewNode = { title: child<UIText>() };

  override SetData(rule: string): void {
    UH.SetText(this.viewNode.title, rule);
  }
}

/** A stage of the pets' trials: whom to fight next, by which rules, and what its levels bring. */
@registView
export class PetGuardDetailView extends BaseView<number> {
  protected override viewRegcfg = {
    UIPackName: 'PetGuardDetail',
    ViewName: 'PetGuardDetailView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'RewardCell', ExtendsClass: PetGuardRewardCell },
    { ResName: 'RuleCell', ExtendsClass: PetGuardRuleCell },
  ];
  protected override viewNode = {
    title: child<UIText>(),
    BtnClose: child<UIObject>(),
    ModelShow: child<UIModelShow>(),
    ProgBar: child<UIProgressBar>(),
    Reward1: child<PetGuardRewardCell>(),
    Reward2: child<PetGuardRewardCell>(),
    Reward3: child<PetGuardRewardCell>(),
    RuleList: child<UIList>(),
    BtnStart: child<CommonButtonBuy>(),
    level_text: child<UIText>(),
    CapItem: child<MainCapItem>(),
  };

  override InitData(stage: number): void {
    this.viewNode.BtnClose.onClick(() => this.closeView());
    this.viewNode.BtnStart.onClick(() => this.OnClickStart(stage));
    this.AddSmartDataCare(PetGuardData.Inst().flush_info, () => this.Flush(stage), 'need_flush');
    this.Flush(stage);
  }

  /** What a fight has brought shows when the fight does. */
  private Flush(stage: number): void {
    // When the check returns true, nothing is drawn now. The callback is a whole Flush and not the
    // rest of this one, so a later run reads the data afresh.
    if (BattleCtrl.Inst().check(this, () => this.Flush(stage))) return;
    const detail = PetGuardData.Inst().GetDetailViewDetial(stage);
    // A stage without rows in the table has no detail; the nodes then keep what they had.
    if (detail === undefined) return;
    const { viewNode: nodes } = this;
    const { BtnChallengeDone, BtnChallengeStart } = Language.PetGuard;
    UH.SetText(nodes.title, detail.title);
    nodes.ModelShow.setPath(ResPath.Npc(detail.res_id));
    nodes.ProgBar.max = detail.p_max;
    nodes.ProgBar.value = detail.p_value;
    // The window has three fixed cells, while the list has one entry for each level of the stage,
    // in the table's order. A cell without an entry is left as it was.
    [nodes.Reward1, nodes.Reward2, nodes.Reward3].forEach((cell, index) => {
      const reward = detail.reward_list[index];
      if (reward !== undefined) cell.SetData(reward);
    });
    nodes.RuleList.SetData(detail.rule_list);
    nodes.CapItem.SetData(detail.score);
    UH.SetText(nodes.level_text, detail.level_text);
    // This speaks of the level shown, which is the stage's next one if there is one, else its
    // last. In a stage of levels 4 to 6 with 4 passed, level 5 is shown and the button stays
    // active; with 6 passed, level 6 is shown as done and the button is grey.
    nodes.BtnStart.greyed = detail.game_pass;
    nodes.BtnStart.SetTitle(detail.game_pass ? BtnChallengeDone : BtnChallengeStart);
  }

  private OnClickStart(stage: number): void {
    // Read again at the click and not kept from the last Flush, so the level sent fits the current
    // data even if the battle check has held back a redraw.
    const detail = PetGuardData.Inst().GetDetailViewDetial(stage);
    if (detail === undefined) return;
    if (detail.game_pass) PublicPopupCtrl.Inst().Center(Language.PetGuard.AllChallengeComplete);
    else PetGuardCtrl.Inst().SendPetFbReq(PET_GUARD_OP_TYPE.FIGHT, detail.level);
  }
}
