/*
 * Shows one spirit out of a list, with a portrait, attributes, skills, looping effects and arrows
 * that walk through that list. InitData stores the list and the position, and flush draws
 * whichever spirit the two point at. Stepping and changes of FlushData both end in flush, so
 * nothing else has to keep the nodes up to date. The two upgrade buttons share openOwned, which
 * lets only owned spirits through. A page controller switches between the details and the bare
 * picture, and the return button depends on its state.
 */
import { attrText } from '#config/helpers/attrText';
import { Language } from '#config/Language';
import type { AttrAmount } from '#config/tables/cells';
import type { LingShiRow } from '#config/tables/growth';
import { hooks } from '#framework/hooks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { PageController } from '#platform/ui/PageController';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { awaitPicture } from '#ui/awaitPicture';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { GetLingShiAttrShow } from './attrShow';
import { LingShiData } from './LingShiData';
import type { LingShiPortrait } from './LingShiPortrait';
import { LingShiSkillItem } from './LingShiSkillItem';
import { LingShiSkillUpView } from './LingShiSkillUpView';
import { GetLingShiShowList } from './LingShiSorts';
import { LingShiUpView } from './LingShiUpView';
import { GetLingShiUpSkillRed, GetLingShiUpStrengthenRed } from './redDots';
import { GetLingShiSkillShow, GetLingShiSkillUpShow } from './skillShow';

const effects = { owned: 4163004, ruling: 4163005 };

enum BigState {
  Info = 0,
  Picture = 1,
}

class LingShiViewAttrItem extends BaseItem<AttrAmount> {
  override viewNode = { TxtAttr: child<UIText>() };

  override SetData(attr: AttrAmount): void {
    UH.SetText(this.viewNode.TxtAttr, attrText(attr));
  }
}

interface SpiritPlace {
  index: number;
  list: readonly LingShiRow[];
}

/** One spirit with its attributes and skills, and its neighbours in the list from which it was opened. */
@registView
export class LingShiInfoView extends BaseView<SpiritPlace | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'LingShiInfo',
    ViewName: 'LingShiInfoView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'AttrItem', ExtendsClass: LingShiViewAttrItem },
    { ResName: 'SkillItem', ExtendsClass: LingShiSkillItem },
  ];
  protected override viewNode = {
    Bg: child<UILoader>(),
    EffectShow: child<UIEffectShow>(),
    Portrait: child<LingShiPortrait>(),
    AttrList: child<UIList>(),
    SkillList: child<UIList>(),
    BtnSkillUp: child<CommonButtonBuy>(),
    BtnStrength: child<CommonButtonBuy>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    BtnBig: child<UIObject>(),
    BtnFashion: child<UIObject>(),
    BtnReturn: child<UIObject>(),
  };
  private list: readonly LingShiRow[] = [];
  private index = 0;
  /**
   * The effects that run now. It belongs to the view and not to a spirit, so it carries over when
   * the player steps to a neighbour, and loop can tell what has to change.
   */
  private readonly playing = new Set<number>();

  /**
   * Without a place the view starts at the first spirit of the default order. With one, the index
   * must refer to the list passed beside it, because the spirit is found by position and not by
   * id.
   */
  override InitData(place: SpiritPlace = { index: 0, list: GetLingShiShowList() }): void {
    this.list = place.list;
    this.index = place.index;
    const { BtnSkillUp, BtnStrength, BtnLeft, BtnRight, BtnBig, BtnFashion, BtnReturn } = this.viewNode;
    BtnSkillUp.onClick(() => this.openOwned(LingShiSkillUpView));
    BtnStrength.onClick(() => this.openOwned(LingShiUpView));
    BtnLeft.onClick(() => this.step(-1));
    BtnRight.onClick(() => this.step(1));
    BtnBig.onClick(() => {
      this.bigState.selectedIndex = BigState.Picture;
    });
    BtnFashion.onClick(() => PublicPopupCtrl.Inst().Center(Language.Common.NextTips));
    BtnReturn.onClick(this.onReturn, this);
    // Registers the button under a name for the guide; CloseCallBack takes it back with null, so
    // the name must be the same in both places.
    hooks.guideAnchor('LingShiInfoStrength', BtnStrength);
    this.AddSmartDataCare(LingShiData.Inst().FlushData, () => this.flush(), 'FlushLingShiInfo');
    this.flush();
  }

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.Bg, 'loader/lingshi/bg1');
  }

  private get spirit(): LingShiRow | undefined {
    return this.list[this.index];
  }

  private get bigState(): PageController {
    // Both assertions rely on the view being built and having a controller named BigState. The
    // getter is therefore read in click handlers and not while fields are initialised.
    return this.view!.getController('BigState')!;
  }

  private flush(): void {
    const { spirit } = this;
    // An empty list or an index outside it gives undefined, and the nodes then keep what they
    // showed.
    if (spirit === undefined) return;
    const { Portrait, AttrList, SkillList, BtnSkillUp, BtnStrength } = this.viewNode;
    const data = LingShiData.Inst();
    const info = data.GetLingShiInfo(spirit.id);
    Portrait.SetData(spirit);
    AttrList.SetData(GetLingShiAttrShow(spirit, info));
    SkillList.SetData(GetLingShiSkillShow(spirit, info));
    // The owned effect runs for any spirit that has info, the ruling one only for the spirit whose
    // id equals GetLingShiWearId0. Both calls are made on each flush, since stepping may have to
    // turn an effect off as well as on.
    this.loop(effects.owned, info !== undefined);
    this.loop(effects.ruling, data.GetLingShiWearId0() === spirit.id);
    const { isTop } = GetLingShiSkillUpShow(spirit, info);
    BtnSkillUp.greyed = isTop;
    // Greying alone is a matter of looks, so touch is switched along with it. Both are set in
    // either case, because the next spirit in the list may not be at its top.
    BtnSkillUp.touchable = !isTop;
    BtnSkillUp.SetTitle(isTop ? Language.LingShi.BtnUpMax : Language.LingShi.BtnUp);
    BtnSkillUp.ShowRedPoint(GetLingShiUpSkillRed(spirit.id));
    BtnStrength.ShowRedPoint(GetLingShiUpStrengthenRed(spirit.id));
  }

  private loop(effect: number, isOn: boolean): void {
    // Nothing happens when the effect is already in the wanted state. Without this, each data
    // change would start a running loop again.
    if (isOn === this.playing.has(effect)) return;
    if (isOn) {
      this.playing.add(effect);
      this.viewNode.EffectShow.PlayEff(effect);
    } else {
      this.playing.delete(effect);
      this.viewNode.EffectShow.StopEff(effect);
    }
  }

  private step(by: number): void {
    const { length } = this.list;
    // Wraps round at both ends. Length is added first because % keeps the sign of its left side in
    // JavaScript: with 5 spirits, a step of -1 from 0 gives (0 - 1 + 5) % 5 = 4, and a step of 1
    // from 4 gives 10 % 5 = 0. With an empty list the result is NaN, which finds no spirit, so
    // flush returns early.
    this.index = (this.index + by + length) % length;
    this.flush();
  }

  private openOwned(view: typeof LingShiSkillUpView | typeof LingShiUpView): void {
    // The id is read at the click and not when the handler is bound, so the upgrade view opens for
    // the spirit that is shown after any stepping.
    const id = this.spirit?.id ?? 0;
    if (LingShiData.Inst().GetLingShiInfo(id) === undefined) {
      PublicPopupCtrl.Inst().Center(Language.LingShi.ActiveTips);
    } else ViewManager.Inst().OpenView(view, { id });
  }

  private onReturn(): void {
    // From the picture the first press only goes back to the details; a second one closes the
    // view.
    if (this.bigState.selectedIndex === BigState.Picture) this.bigState.selectedIndex = BigState.Info;
    else this.closeView();
  }

  override CloseCallBack(): void {
    hooks.guideAnchor('LingShiInfoStrength', null);
  }
}
