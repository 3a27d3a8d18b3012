/*
 * Extends the plain slot card for the harness page with the piece's lines, a red dot and a glow.
 * SetData turns the lines into pairs of text and colour number, the form that MountEquipDetailAttr
 * draws. The glow is not started by SetData: the page calls PlayEff once the card has its data,
 * and StopEff when it is hidden.
 */
import { attrText } from '#config/helpers/attrText';
import { Language } from '#config/Language';
import { ItemColor } from '#framework/enums/ItemColor';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { attrStrips, GetEquipExColor } from './harnessLines';
import { GetTypeEquipRed, GetTypeWashRed } from './harnessPieces';
import { cardNodes, type HarnessSlot, MountEquipPosShow } from './MountEquipPosShow';

/**
 * A colour without an entry, such as None or Orange, has no glow.
 */
const effects: Partial<Record<ItemColor, string>> = {
  [ItemColor.Green]: '4163009_1',
  [ItemColor.Blue]: '4163009_2',
  [ItemColor.Purple]: '4163009_3',
  [ItemColor.Yellow]: '4163009_4',
  [ItemColor.Red]: '4163009_5',
};

interface StripData {
  str: string;
  /** The line's colour, 0 for none. */
  quality: number;
}

/** A line of the worn piece. */
export class MountEquipDetailAttr extends BaseItem<StripData> {
  override viewNode = { loader: child<UILoader>(), title: child<UIText>() };

  override SetData(strip: StripData): void {
    super.SetData(strip);
    // Colour 0 and a number beyond the table both end as '', which hides the strip, so a cell
    // filled before doesn't keep its old picture. Colour 3 shows 'attr_bg_purple'.
    const sprite = attrStrips[strip.quality] ?? '';
    this.viewNode.loader.visible = sprite !== '';
    if (sprite !== '') UH.SpriteName(this.viewNode.loader, 'MountMain', sprite);
    UH.SetText(this.viewNode.title, strip.str);
  }
}

/** A slot on the harness page: the card with all lines of the piece, its glow and its red dot. */
export class MountEquipDetailShow extends MountEquipPosShow {
  override viewNode = {
    ...cardNodes(),
    Effect: child<UIEffectShow>(),
    RedPoint: child<RedPoint>(),
    detailList: child<UIList>(),
  };

  override SetData(data: HarnessSlot): void {
    super.SetData(data);
    const { slot, worn } = data;
    this.viewNode.RedPoint.SetNum(GetTypeEquipRed(slot) + GetTypeWashRed(slot));
    const strips = worn?.ex_attr.map((attr): StripData => {
      // Type 0 marks a line that is open but holds no attribute, so it gets the placeholder text
      // and never reaches attrText.
      if (attr.type === 0) return { str: Language.Mount.EmptyExAttr, quality: 0 };
      // A value outside the configured ranges has no colour and falls back to 0, which draws the
      // text without a strip.
      return { str: attrText(attr), quality: GetEquipExColor(worn.row.id, attr.type, attr.add) ?? 0 };
    });
    // An empty slot passes an empty list, which clears the lines of a piece that was taken off.
    this.viewNode.detailList.SetData(strips ?? []);
  }

  /** Plays the glow of the piece's quality from its beginning. */
  PlayEff(): void {
    // Stopping first matters when the new piece has no glow, or the slot is now empty: nothing
    // would replace the old one.
    this.StopEff();
    const effect = effects[(this.GetData().worn?.row.color ?? ItemColor.None) as ItemColor];
    if (effect !== undefined) this.viewNode.Effect.PlayEff(effect);
  }

  StopEff(): void {
    this.viewNode.Effect.StopAllEff();
  }
}
