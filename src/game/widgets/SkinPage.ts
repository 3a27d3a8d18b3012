import type { AttChangeData } from '#config/helpers/AttrEntry';
import { TextHelper } from '#config/helpers/TextHelper';
import { Language } from '#config/Language';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import type { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { openFeature } from '#game/unlocks/openFeature';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import type { CommonButtonBuy } from './CommonButtonBuy';
import type { SkinCell } from './SkinCell';

/** What a feature says of its skins. */
export interface Skins {
  /** In the order of the list, each with the item that activates it. */
  list: readonly { id: number; itemId: number; name: string }[];
  /** 0 while the player lacks the skin. */
  level(id: number): number;
  attrs(id: number): readonly AttChangeData[];
  /** What activates or raises the skin, nothing at its last level. */
  cost(id: number): CfgItem | undefined;
  isWorn(id: number): boolean;
  wear(id: number): void;
  takeOff(): void;
  /** Asks the server to activate or raise the skin; the record changes with the answer. */
  raise(id: number): void;
  record: object;
  /** The module key of the shop that sells skins. */
  shop: number;
  /** Draw what each page shows in its own way. */
  showSkin(id: number): void;
  showCost(cost: CfgItem): void;
}

/** The children that every such page has. */
export const skinPageNodes = () => ({
  TxtName: child<UIText>(),
  TxtLevel: child<UIText>(),
  ResList: child<UIList>(),
  AttrList: child<UIList>(),
  GpCost: child<UIObject>(),
  BtnUp: child<CommonButtonBuy>(),
  ImgMax: child<UIObject>(),
  BtnHuanHua: child<UIObject>(),
  BtnCancel: child<UIObject>(),
  BtnShop: child<UIObject>(),
  UIEffectShow: child<UIEffectShow>(),
});

const levelEffect = 4164014;

const isHeld = ({ item_id, num }: CfgItem): boolean => Item.GetNum(item_id) >= num;

/** Lets the player choose, activate, raise and wear skins. */
export class SkinPage {
  private selected = 0;
  /** The level of the selected skin that was shown last. */
  private level: number | undefined;

  constructor(
    private readonly nodes: ReturnType<typeof skinPageNodes>,
    private readonly skins: Skins,
  ) {
    const { BtnUp, BtnHuanHua, BtnCancel, BtnShop, ResList } = nodes;
    BtnUp.onClick(() => this.raise());
    BtnHuanHua.onClick(() => skins.wear(this.selected));
    BtnCancel.onClick(() => skins.takeOff());
    BtnShop.onClick(() => openFeature(skins.shop));
    const worn = skins.list.findIndex(({ id }) => skins.isWorn(id));
    const choose = (cell: SkinCell) => this.choose(cell.GetData().id);
    ResList.SetData(this.entries(), choose, Math.max(0, worn));
    ResList.scrollToView(ResList.selectedIndex);
  }

  private entries() {
    const { list, level, cost } = this.skins;
    return list.map(({ id, itemId }) => {
      const next = cost(id);
      return { id, itemId, isLocked: level(id) === 0, canRise: next !== undefined && isHeld(next) };
    });
  }

  private choose(id: number): void {
    this.selected = id;
    this.level = undefined;
    this.skins.showSkin(id);
    this.Flush();
  }

  Flush(): void {
    const { ResList, AttrList, TxtName, TxtLevel, BtnHuanHua, BtnCancel } = this.nodes;
    const { skins, selected } = this;
    const level = skins.level(selected);
    this.celebrate(level);
    ResList.SetData(this.entries());
    AttrList.SetData(skins.attrs(selected));
    UH.SetText(TxtName, skins.list.find(({ id }) => id === selected)?.name);
    const { Common, Angel } = Language;
    UH.SetText(TxtLevel, level === 0 ? Common.unActive : TextHelper.NumToWrord(level) + Angel.jie);
    this.showCost(level);
    const isWorn = skins.isWorn(selected);
    BtnHuanHua.visible = !isWorn;
    BtnCancel.visible = isWorn;
  }

  private celebrate(level: number): void {
    const former = this.level;
    this.level = level;
    if (former === undefined || former === level) return;
    AudioManager.Inst()?.Play(former === 0 ? AudioTag.JiHuo : AudioTag.ShengJi);
    this.nodes.UIEffectShow.PlayEff(levelEffect);
  }

  private showCost(level: number): void {
    const { GpCost, ImgMax, BtnUp } = this.nodes;
    const cost = this.skins.cost(this.selected);
    GpCost.visible = cost !== undefined;
    ImgMax.visible = cost === undefined;
    if (cost === undefined) return;
    this.skins.showCost(cost);
    BtnUp.SetTitle(level === 0 ? Language.Common.active : Language.Common.up_level);
    BtnUp.ShowRedPoint(isHeld(cost));
  }

  private raise(): void {
    const { skins, selected: skin } = this;
    const cost = skins.cost(skin);
    if (cost === undefined || !mayPay(cost.item_id, cost.num)) return;
    const level = skins.level(skin);
    const itemId = skins.list.find(({ id }) => id === skin)?.itemId;
    askOnce(
      `skin level ${itemId}`,
      skins.record,
      () => skins.level(skin) !== level,
      () => skins.raise(skin),
    );
  }
}
