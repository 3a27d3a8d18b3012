import { AttrHelper } from '#config/helpers/AttrHelper';
import { attrText } from '#config/helpers/attrText';
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { LingShiRow, LingShiStarUpRow, LingShiUpRow } from '#config/tables/growth';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { DialogTipsParam } from '#game/dialogs/DialogTipsView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { Currency, Currency2 } from '#game/widgets/Currency';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCLingShiNode } from '#proto';
import { awaitPicture } from '#ui/awaitPicture';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { askSpirit, spiritRequest } from './askSpirit';
import { GetLingShiAttrShow, type SpiritAttr } from './attrShow';
import { LingShiCtrl } from './LingShiCtrl';
import { LingShiData } from './LingShiData';
import type { LingShiPortrait } from './LingShiPortrait';

const effects = { star: 4169037, attr: 4169039 };

class LingShiUpViewStrengthenAttrItem extends BaseItem<SpiritAttr & { isNew: boolean }> {
  override viewNode = {
    TxtAttr: child<UIText>(),
    TxtNext: child<UIText>(),
    EffectShow: child<UIEffectShow>(),
  };

  override SetData(attr: SpiritAttr & { isNew: boolean }): void {
    const { TxtAttr, TxtNext, EffectShow } = this.viewNode;
    // The two parts of the gain are shown as one: 2 and 3 appear as a single plus 5, formatted for
    // the attribute's type. A sum of 0 leaves the text blank, so no '+0' is shown.
    const gain = attr.next1 + attr.next2;
    UH.SetText(TxtAttr, attrText(attr));
    UH.SetText(TxtNext, gain === 0 ? '' : `+${AttrHelper.Percent(attr.type, gain)}`);
    // Only a row marked as new plays the effect, so opening the view stays quiet.
    if (attr.isNew) EffectShow.PlayEff(effects.attr);
  }
}

/** What an upgrade takes, and what the player has of it. */
class LingShiUpViewStrengthenStrengthenItem extends BaseItem<ItemAmount> {
  override viewNode = { Cell: child<ItemCell>(), Held: child<Currency>() };

  override SetData(cost: ItemAmount): void {
    const { Cell, Held } = this.viewNode;
    Cell.SetData(Item.Create(cost, { is_num: true }));
    Held.SetCurrencyId(cost.item_id, true);
    Held.BtnAddShow(false);
  }
}

/** The next upgrade of a spirit: a level, or the star that is due at this level. */
interface Upgrade {
  level: LingShiUpRow | undefined;
  star: LingShiStarUpRow | undefined;
  isTop: boolean;
}

/**
 * Level and star rows are both looked up by the current level, and a star row, if found, takes
 * precedence in the code that uses the result. Whether the top is reached depends on stars alone:
 * at 4 stars it looks for the row of star 5, and isTop is true if there is none.
 */
function upgradeOf({ lingshiId, level, star }: PB_SCLingShiNode): Upgrade {
  const data = LingShiData.Inst();
  return {
    level: data.GetLingShiUpInfoByColorLevel(lingshiId, level),
    star: data.GetLingShiUpStarInfoByColorLevel(lingshiId, level),
    isTop: data.GetLingShiUpStarInfoByColorStar(lingshiId, star + 1) === undefined,
  };
}

/** Raises a spirit's level and stars. */
@registView
export class LingShiUpView extends BaseView<{ id: number }> {
  protected override viewRegcfg = {
    UIPackName: 'LingShiUp',
    ViewName: 'LingShiUpView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'AttrItem', ExtendsClass: LingShiUpViewStrengthenAttrItem },
    { ResName: 'StrengthenItem', ExtendsClass: LingShiUpViewStrengthenStrengthenItem },
  ];
  protected override viewNode = {
    Bg: child<UILoader>(),
    Portrait: child<LingShiPortrait>(),
    StarEffect: child<UIEffectShow>(),
    LevelItem: child<Currency>(),
    StarItem: child<Currency>(),
    TxtTitle: child<UIText>(),
    StarHint: child<UIObject>(),
    AttrList: child<UIList>(),
    CostList: child<UIList>(),
    GoldCost: child<Currency2>(),
    BtnUp: child<CommonButtonBuy>(),
    GpMax: child<UIObject>(),
    BtnFashion: child<UIObject>(),
    BtnReturn: child<UIObject>(),
  };
  /**
   * Set in InitData before the first flush; the methods below use it without a check.
   */
  private spirit!: LingShiRow;
  /** What was shown last: what has risen since is celebrated. */
  private shown: PB_SCLingShiNode | undefined;

  override InitData({ id }: { id: number }): void {
    const data = LingShiData.Inst();
    // The id must belong to an existing row, as flush reads the spirit's id straight away.
    this.spirit = data.GetLingShiInfoById(id)!;
    const { LevelItem, StarItem, BtnUp, BtnFashion, BtnReturn } = this.viewNode;
    LevelItem.SetCurrencyId(data.CfgOtherLvItemId, true);
    StarItem.SetCurrencyId(data.CfgOtherStarItemId, true);
    LevelItem.BtnAddShow(false);
    StarItem.BtnAddShow(false);
    BtnUp.onClick(this.onUp, this);
    BtnFashion.onClick(() => PublicPopupCtrl.Inst().Center(Language.Common.NextTips));
    BtnReturn.onClick(() => this.closeView());
    this.AddSmartDataCare(data.FlushData, () => this.flush(), 'FlushLingShiInfo');
    this.flush();
  }

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.Bg, 'loader/lingshi/bg1');
  }

  private flush(): void {
    const info = LingShiData.Inst().GetLingShiInfo(this.spirit.id);
    // A spirit without info has no level to raise. Returning here also keeps the last shown state
    // as it is.
    if (info === undefined) return;
    const { Portrait, AttrList } = this.viewNode;
    const { shown } = this;
    // The old state was taken into a local just before, as the comparisons below still need it.
    // They compare two nodes, so an update has to arrive as a new object: a node changed in place
    // would look the same as itself.
    this.shown = info;
    Portrait.SetData(this.spirit);
    // On the first flush nothing was shown before, so nothing is new. Later, going from level 9 to
    // 10 or gaining a star marks all rows, while a data change that concerns another spirit marks
    // none.
    const isNew = shown !== undefined && (shown.level !== info.level || shown.star !== info.star);
    AttrList.SetData(GetLingShiAttrShow(this.spirit, info, true).map((attr) => ({ ...attr, isNew })));
    // Runs after Portrait.SetData, so the new star is already drawn when the effect is placed over
    // it.
    if (shown !== undefined && shown.star !== info.star) this.celebrateStar(info.star);
    this.showUpgrade(upgradeOf(info));
  }

  private celebrateStar(star: number): void {
    const { Portrait, StarEffect } = this.viewNode;
    const { x, y } = Portrait.CenterOfStar(star);
    // CenterOfStar answers in the portrait's own coordinates, so the portrait's position is added
    // to get a point in this view.
    StarEffect.setPosition(Portrait.x + x, Portrait.y + y);
    // Stopped before it is played, so that a second star gained soon after starts the effect from
    // the beginning.
    StarEffect.StopEff(effects.star, false);
    StarEffect.PlayEff(effects.star);
  }

  private showUpgrade({ level, star, isTop }: Upgrade): void {
    const { TxtTitle, StarHint, CostList, GoldCost, BtnUp, GpMax } = this.viewNode;
    const { TitleUpStar, TitleUpLevel, BtnUp1, BtnUp2 } = Language.LingShi;
    // The mere presence of a star row makes this a star upgrade; title and button text follow from
    // it.
    const isStar = star !== undefined;
    UH.SetText(TxtTitle, isStar ? TitleUpStar : TitleUpLevel);
    BtnUp.SetTitle(isStar ? BtnUp2 : BtnUp1);
    BtnUp.visible = !isTop;
    GpMax.visible = isTop;
    StarHint.visible = isStar && !isTop;
    // Both kinds of cost go into one list, level materials first. At the top the star materials
    // are left out, and a missing row adds nothing.
    CostList.SetData([...(level?.up_order ?? []), ...(isTop ? [] : (star?.star_up ?? []))]);
    const gold = level?.up_exp ?? 0;
    // Gold comes from the level row alone; without one, or at a price of 0, the field is hidden.
    GoldCost.visible = gold > 0;
    GoldCost.SetCurrencyId(CommonId.Gold, gold);
  }

  /** What the next upgrade lacks, the request, and how to ask for what may stand in. */
  private get step(): Step | undefined {
    // Worked out anew at each read, because the bag and the spirit can change between two reads.
    // It is undefined when the spirit isn't owned or the upgrade lists no materials, and a click
    // then does nothing.
    const data = LingShiData.Inst();
    const { id } = this.spirit;
    const info = data.GetLingShiInfo(id);
    if (info === undefined) return undefined;
    const { level, star } = upgradeOf(info);
    const { ItemDescShow1, ItemDescShow2 } = Language.LingShi;
    const costs = [
      ...lacksOf(star?.star_up, data.CfgOtherStarItemId),
      ...lacksOf(level?.up_order, data.CfgOtherLvItemId),
    ];
    if (costs.length === 0) return undefined;
    const ctrl = LingShiCtrl.Inst();
    // Follows the same rule as the display: a star request if a star row is due, otherwise a level
    // request.
    const send = () => (star === undefined ? ctrl.SendLingShiReqLevelUp(id) : ctrl.SendLingShiReqStarUp(id));
    return {
      lacks: costs.filter(({ lack }) => lack > 0),
      text: star === undefined ? ItemDescShow1 : ItemDescShow2,
      // Sending directly and sending after a confirmed question both use this function, so each of
      // them passes through askSpirit.
      send: () => askSpirit(id, 'level', send),
    };
  }

  /** Sends when the bag covers the cost; asks first when other materials have to stand in for a part of it. */
  private onUp(): void {
    // Read once into a local, so the checks below all judge the same state. The question further
    // down reads the getter again when it is asked for, so its amounts fit the bag at that moment.
    const { step } = this;
    const popups = PublicPopupCtrl.Inst();
    if (step === undefined) return;
    const missing = step.lacks.find(({ lack, standIn }) => Item.GetNum(standIn) < lack);
    if (step.lacks.length === 0) step.send();
    else if (missing !== undefined) popups.ItemNotEnoughNotice(missing.itemId);
    else popups.AskFirst(spiritRequest(this.spirit.id, 'level'), () => this.step && questionOf(this.step));
  }
}

/** How much of a material the bag lacks, and what may stand in for it. */
interface Lack {
  itemId: number;
  /**
   * Needed minus held. It is 0 or negative when the bag has enough; step drops such entries, so
   * those it passes on are above 0.
   */
  lack: number;
  standIn: number;
}

interface Step {
  lacks: Lack[];
  text: string;
  send: () => void;
}

/**
 * The default covers a missing row, which then yields no entries. A need of 5 with 2 held gives a
 * lack of 3, and with 7 held it gives -2.
 */
const lacksOf = (costs: readonly ItemAmount[] = [], standIn: number): Lack[] =>
  costs.map(({ item_id, num }) => ({ itemId: item_id, lack: num - Item.GetNum(item_id), standIn }));

/** Names all that is taken in place of the spirit's own. */
function questionOf({ lacks, text, send }: Step): DialogTipsParam | undefined {
  const [first, ...others] = lacks;
  // With nothing lacking any more there is nothing to ask, so no question is made.
  if (first === undefined) return undefined;
  const names = lacks.map(({ itemId }) => Item.GetName(itemId)).join('、');
  const more = others.map(({ lack, standIn }) =>
    Format(Language.LingShi.ItemDescMore, lack, Item.GetName(standIn)),
  );
  const desc = Format(text, names, first.lack, Item.GetName(first.standIn) + more.join(''));
  return { desc, cb: send, hasCancel: true };
}
