/*
 * Shows the spoils offered after a victory, describes the selected one and sends the player's
 * decision to the server. The offer is TrialInfo.randomId, read anew through
 * GetTrialInfoRandomIdShow at each step, so the view keeps no copy of it. Confirming and giving up
 * both go through answerOffer, whose result tells whether the view may close. When a spoil is
 * taken, tellGain must note the number held before the choice is sent, and a request to wear the
 * spoil follows if it is new and a slot is free.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { EquipShiLian, Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { UIEvent } from '#platform/ui/UIEvent';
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
import { registView } from '#ui/ViewRegistry';
import { SpoilCell, SpoilSlots } from './SpoilSlots';
import { GetTrialInfoRandomIdShow } from './spoils';
import { TrialConfig, TrialSlotState } from './TrialConfig';
import { TrialCtrl } from './TrialCtrl';
import { TrialData } from './TrialData';

/**
 * Sent in place of a list index; no spoil sits at a negative place, so it can't be mistaken for
 * one.
 */
const giveUp = -1;

/** After a victory: the player keeps one of the spoils, or none. */
@registView
export class TrialSpoilsView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TrialSpoils',
    ViewName: 'TrialSpoilsView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ PkgName: 'CommonItem', ResName: 'SpoilCell', ExtendsClass: SpoilCell }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    CurrencyIcon: child<UILoader>(),
    CurrencyNum: child<UIText>(),
    SpoilListM: child<UIList>(),
    BagList: child<UIList>(),
    SpoilList: child<UIList>(),
    SpoilName: child<UIText>(),
    SpoilDesc: child<UIText>(),
    BtnConfirm: child<UIObject>(),
    BtnGiveUp: child<UIObject>(),
  };

  override InitData(): void {
    const { Board, SpoilListM, SpoilList, BtnConfirm, BtnGiveUp, ...nodes } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnConfirm.onClick(this.OnClickConfirm, this);
    BtnGiveUp.onClick(() => {
      if (answerOffer(giveUp)) this.closeView();
    });
    SpoilList.selectedIndex = 0;
    SpoilList.on(UIEvent.ClickItem, () => this.FlushChosen());
    new SpoilSlots(this, { slots: SpoilListM, ...nodes }, () => this.FlushOffer());
  }

  private FlushOffer(): void {
    const { SpoilList } = this.viewNode;
    SpoilList.SetData(GetTrialInfoRandomIdShow());
    // Without a selection the index is negative and would find no spoil; raised to 0 it points at
    // the first one.
    SpoilList.selectedIndex = Math.max(0, SpoilList.selectedIndex);
    this.FlushChosen();
  }

  private FlushChosen(): void {
    const { SpoilList, SpoilName, SpoilDesc } = this.viewNode;
    const chosen = GetTrialInfoRandomIdShow()[SpoilList.selectedIndex];
    const item = chosen && Item.Create(chosen);
    UH.SetText(SpoilName, item?.QuaName());
    UH.SetText(SpoilDesc, item instanceof EquipShiLian ? item.GetDescShow() : '');
  }

  private OnClickConfirm(): void {
    const place = this.viewNode.SpoilList.selectedIndex;
    // An offer that is gone leaves nothing at this place, so the view closes without a request.
    const chosen = GetTrialInfoRandomIdShow()[place];
    if (chosen === undefined || answerOffer(place, chosen.itemId)) this.closeView();
  }
}

/** Answers the offer, and tells whether it did. A new spoil goes into the first free slot at once. */
function answerOffer(place: number, itemId?: number): boolean {
  const { ResultData } = TrialData.Inst();
  // The array itself is the mark of the offer: a new array in TrialInfo counts as the answer, even
  // with equal numbers in it.
  const offer = ResultData.TrialInfo.randomId;
  const isAnswered = () => ResultData.TrialInfo.randomId !== offer;
  return askOnce('trial offer', ResultData, isAnswered, () => {
    if (itemId !== undefined) tellGain(itemId);
    TrialCtrl.Inst().SendShiLianPagodaReqChoice(place);
    const { useItem } = ResultData.TrialInfo;
    const free = useItem.indexOf(TrialSlotState.Empty);
    // Giving up, having no free slot or wearing the spoil already needs no second request. With
    // slots [7, Empty, Locked], gaining 9 asks for slot 1, while gaining 7 stops here.
    if (itemId === undefined || free < 0 || useItem.includes(itemId)) return;
    TrialCtrl.Inst().SendShiLianPagodaReqUse(free, itemId);
  });
}

/** Tells what the spoil has become, once the bag holds it. */
function tellGain(itemId: number): void {
  const before = Item.GetNum(itemId);
  if (before >= TrialConfig.TRIAL_SPOIL_LEVEL_MAX) return;
  const { SpoilNewTips, SpoilUpTips } = Language.Trial.TrialTower;
  const name = Item.GetName(itemId);
  // Holding 2 gives the upgrade text with level 3; holding 0 gives the text for a new spoil.
  const text = before > 0 ? Format(SpoilUpTips, name, before + 1) : Format(SpoilNewTips, name);
  PublicPopupCtrl.Inst().CenterProved(text, BagData.Inst().BagItemData, () => Item.GetNum(itemId) > before);
}
