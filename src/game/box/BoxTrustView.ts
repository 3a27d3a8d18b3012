/*
 * Lets the player edit the rules of automatic opening in a window and start the opening with them.
 * Opening the window loads the stored rules into one working object, and the controls take their
 * first state from it and write their changes back to it. Nothing reaches BoxData or the server
 * until the start button hands that object to setBoxSet. Closing the window in another way makes
 * no such call. The loading must come first, because the binding methods read the working object
 * at once.
 */
import { Language } from '#config/Language';
import { QualityColorStr } from '#framework/enums/QualityColor';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { CommonComboBox } from '#game/widgets/CommonComboBox';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { PB_BoxSet } from '#proto';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { SimpleBoard } from '#ui/frames/SimpleBoard';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GetAutoCfg, GetTenOpen, setBoxSet, startAuto } from './autoOpening';
import { BoxData } from './BoxData';
import { boxSources } from './boxSources';

/** The least boxes with which it is worth starting. */
const leastBoxes = 5;
/** The rules' panel without and with the advanced ones. */
const panelHeight = { folded: 142, unfolded: 451 };

/** Each switch with the rule that it sets. */
const switches = {
  TogCondition1: 'conditionFirstMark',
  TogCondition2: 'conditionSecondMark',
  TogTianCi: 'retainMark',
  Tog4Condition1: 'condition_4_1',
  TogChallenge: 'challengeMark',
  TogCap: 'equipCapMark',
} as const;

/** Each choice with the rule that it sets and its options: a group of the table, or the fields of spirits. */
const choices = {
  CbQuality: ['equipEqality', 1],
  Cb1Condition1: ['conditionFirst1', 2],
  Cb2Condition1: ['conditionFirst2', 3],
  Cb3Condition1: ['condition_3_1', 'field'],
  Cb1Condition2: ['conditionSecond1', 2],
  Cb2Condition2: ['conditionSecond2', 3],
  Cb3Condition2: ['condition_3_2', 'field'],
} as const;

/**
 * The keys double as the names of children in the layout, where the binding methods look them up,
 * so a key and its control must be renamed together.
 */
type SwitchName = keyof typeof switches;
type ChoiceName = keyof typeof choices;

/** The player's rules of automatic opening. They count from its start on. */
@registView
export class BoxTrustView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BoxTrust',
    ViewName: 'BoxTrustView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<SimpleBoard>(),
    ImgBg: child<UIObject>(),
    GpGaoJi: child<UIObject>(),
    BtnDown: child<UIButton>(),
    BtnStart: child<UIButton>(),
    BtnChange: child<CommonButtonBuy>(),
    RTxtTianCi: child<UIText>(),
    Tog4Condition2: child<UIButton>(),
    TogFive: child<UIButton>(),
    TogTen: child<UIButton>(),
    gp_challenge: child<UIObject>(),
    gp_ten_open: child<UIObject>(),
    StateChange: child<UIObject>(),
  };
  /**
   * Replaced on each opening, before the controls are bound; their handlers go through the field
   * and so reach the current object.
   */
  private rules = PB_BoxSet.create();

  override InitData(): void {
    const { Board, BtnDown, BtnStart, BtnChange, RTxtTianCi, TogFive } = this.viewNode;
    // A player without stored rules starts from the defaults of an empty message, which bindChoice
    // then completes with the first option of each list.
    this.rules = PB_BoxSet.create(BoxData.Inst().GetBoxSettingInfo()?.boxSet ?? undefined);
    LocalStorageHelper.PrefsInt(LocalStorageHelper.AutoBoxOpenTip(), 1);
    Board.SetData(new BoardData(this));
    UH.SetText(RTxtTianCi, Language.Box.tip);
    for (const name of Object.keys(switches)) this.bindSwitch(name as SwitchName);
    for (const name of Object.keys(choices)) this.bindChoice(name as ChoiceName);
    this.bindSpeed();
    this.bindCounts();
    BtnDown.on(UIEvent.Changed, this.foldRules, this);
    BtnChange.onClick(this.OnClickChange, this);
    BtnStart.onClick(this.OnClickStart, this);
    hooks.guideAnchor('BtnBoxAutoStart', BtnStart);
    hooks.guideAnchor('BtnBoxFive', TogFive);
    this.showParts();
    this.foldRules();
    this.showSellMark();
  }

  /**
   * The guide must not keep pointing at buttons of a closed window, so both anchors set in
   * InitData are taken back here.
   */
  override CloseCallBack(): void {
    hooks.guideAnchor('BtnBoxAutoStart', null);
    hooks.guideAnchor('BtnBoxFive', null);
    boxSources.stopGuide();
  }

  /**
   * Hiding a part leaves its rule as it was. A stored challengeMark of 1 survives, and
   * wantsNoMoreTickets checks by itself whether the arena is open.
   */
  private showParts(): void {
    const { gp_challenge, gp_ten_open, StateChange } = this.viewNode;
    gp_challenge.visible = hooks.isFunctionOpen(Mod.Arena.View).isOpen;
    gp_ten_open.visible = GetTenOpen();
    StateChange.visible = hooks.isFunctionOpen(Mod.EquipEnchant.Main).isOpen;
  }

  /**
   * Runs once from InitData as well, so that the first layout fits the button's state. The window
   * takes its height from the board before it is placed anew.
   */
  private foldRules(): void {
    const { BtnDown, ImgBg, GpGaoJi, Board } = this.viewNode;
    GpGaoJi.visible = BtnDown.selected;
    ImgBg.height = BtnDown.selected ? panelHeight.unfolded : panelHeight.folded;
    this.view!.height = Board.height;
    this.ReSetWindowSize();
  }

  // ---- controls

  private bindSwitch(name: SwitchName): void {
    const button = this.view!.getChild<UIButton>(name)!;
    const rule = switches[name];
    button.selected = this.rules[rule] === 1;
    button.on(UIEvent.Changed, () => {
      this.rules[rule] = button.selected ? 1 : 0;
    });
  }

  /**
   * Texts and values run in parallel: the chosen position gives the string that is stored as a
   * number. With values '2' and '3', a stored 0 is replaced by 2, while a stored 3 stays.
   */
  private bindChoice(name: ChoiceName): void {
    const box = this.view!.getChild<CommonComboBox>(name)!;
    const [rule, options] = choices[name];
    const { texts, values } = options === 'field' ? fieldOptions() : GetAutoCfg(options);
    box.items = texts;
    box.values = values;
    // Only this list has qualities as its values, so only here can they pick a colour.
    if (rule === 'equipEqality')
      box.items_rich = values.map((quality) => `#${QualityColorStr[Number(quality)]}`);
    // What is shown is what counts, also for a player without rules.
    if (!values.includes(String(this.rules[rule]))) this.rules[rule] = Number(values[0]);
    box.value = this.rules[rule];
    box.on(UIEvent.Changed, () => {
      this.rules[rule] = Number(box.value);
    });
  }

  /** Opening fast is a right of those who hold a card. */
  private bindSpeed(): void {
    const { Tog4Condition2 } = this.viewNode;
    // Without the right the switch shows off though a stored 1 stays in the rules; GetOpenBoxSpeed
    // asks for the right again and then answers 1.
    Tog4Condition2.selected = this.rules.condition_4_2 === 1 && boxSources.mayOpenFast();
    Tog4Condition2.on(UIEvent.Changed, () => {
      if (Tog4Condition2.selected && !boxSources.mayOpenFast()) {
        // A refused tap turns the switch back and leaves the rule alone.
        Tog4Condition2.selected = false;
        PublicPopupCtrl.Inst().Center(Language.Box.NoCanSpeed);
      } else {
        this.rules.condition_4_2 = Tog4Condition2.selected ? 1 : 0;
      }
    });
  }

  /** Five boxes at a time, or ten, or one. */
  private bindCounts(): void {
    const { TogFive, TogTen } = this.viewNode;
    const counts = [
      [TogFive, 5, TogTen],
      [TogTen, 10, TogFive],
    ] as const;
    for (const [button, count, other] of counts) {
      button.selected = this.rules.openFiveMark === count;
      button.on(UIEvent.Changed, () => {
        // The other button is cleared before the count is written, so the count stands even if
        // clearing runs the other handler. With five chosen, a tap on ten gives 10; a second tap
        // on ten gives 1.
        if (button.selected) other.selected = false;
        this.rules.openFiveMark = button.selected ? count : 1;
      });
    }
  }

  OnClickChange(): void {
    // Flips between 0, which sells the pieces that the rules don't keep, and 1, which decomposes
    // them. This relies on the mark being one of the two.
    this.rules.equipSellMark = 1 - this.rules.equipSellMark;
    this.showSellMark();
  }

  private showSellMark(): void {
    const { Sale, Enchant } = Language.Box;
    this.viewNode.BtnChange.SetTitle(this.rules.equipSellMark === 0 ? Sale : Enchant);
  }

  OnClickStart(): void {
    // With 4 boxes and five at a time, the player gets the tip, and the window stays open with the
    // changes not yet stored.
    if (this.rules.openFiveMark !== 0 && BoxData.Inst().GetBoxNumInfo() < leastBoxes) {
      PublicPopupCtrl.Inst().Center(Language.Box.tip10);
      return;
    }
    // The rules must be stored before startAuto, which reads them back from BoxData, for instance
    // to see whether arena tickets are wished for.
    setBoxSet(this.rules);
    this.closeView();
    startAuto();
  }
}

/**
 * An option's value is its position, so three texts give '0', '1' and '2'. Reordering the texts
 * would change what stored rules mean. The spread keeps the language table apart from the list
 * given to the control.
 */
function fieldOptions(): { texts: string[]; values: string[] } {
  const texts = [...Language.LingShi.CbFieldBox];
  return { texts, values: texts.map((_, field) => String(field)) };
}
