/*
 * Lists the stages of the pets' trials and opens the window of the one that is clicked.
 * PetGuardData works out one entry for each stage, and the cell derives from its flags whether the
 * stage looks complete, open or closed. The list is filled on opening and again when need_flush
 * changes, so a claim or a passed level shows here once the server has told of it.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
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
import { PetGuardData, type PetGuardStage } from './PetGuardData';
import { PetGuardDetailView } from './PetGuardDetailView';

const helpKey = 29;

class PetGuardCell extends BaseItem<PetGuardStage> {
  override viewNode = {
    MonsterIcon: child<UILoader>(),
    Name: child<UIText>(),
    Complete: child<UIObject>(),
    BtnChallenge: child<UIButton>(),
    RedPoint: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnChallenge.onClick(this.OnClickChallenge, this);
  }

  /** There is something to do in the stage: a level to fight or a reward to claim. */
  private get isOpen(): boolean {
    // The reward counts as well, because a stage whose levels are all passed has no next level but
    // can still hold something to claim.
    const { is_challenge, is_red } = this.GetData();
    return is_challenge || is_red;
  }

  override SetData(stage: PetGuardStage): void {
    super.SetData(stage);
    const { MonsterIcon, Name, Complete, BtnChallenge, RedPoint } = this.viewNode;
    UH.SetIcon(MonsterIcon, stage.icon_id, ICON_TYPE.ITEM);
    UH.SetText(Name, stage.name);
    // An unclaimed reward keeps the mark away, since the button that takes its place is the way to
    // the claim. With levels 1 to 3 passed and 3 unclaimed, is_complete and is_red are both true,
    // so the button shows and is not grey.
    Complete.visible = stage.is_complete && !stage.is_red;
    BtnChallenge.visible = !Complete.visible;
    // A stage beyond the next level has neither flag: its button is visible but grey, and a click
    // brings only the notice.
    BtnChallenge.greyed = !this.isOpen;
    RedPoint.SetNum(stage.is_red);
  }

  private OnClickChallenge(): void {
    // Only the stage's number is handed on; the detail window reads its own data from
    // PetGuardData.
    if (this.isOpen) ViewManager.Inst().OpenView(PetGuardDetailView, this.GetData().stage);
    else PublicPopupCtrl.Inst().Center(Language.PetGuard.ChallengeError);
  }
}

/** The stages of the pets' trials. */
@registView
export class PetGuardView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PetGuard',
    ViewName: 'PetGuardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'PetGuardCell', ExtendsClass: PetGuardCell }];
  protected override viewNode = { Board: child<CommonBoard2>(), List: child<UIList>() };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this, Language.PetGuard.MainTitle, helpKey));
    this.AddSmartDataCare(PetGuardData.Inst().flush_info, () => this.Flush(), 'need_flush');
    this.Flush();
  }

  private Flush(): void {
    this.viewNode.List.SetData(PetGuardData.Inst().GetViewDetail());
  }
}
