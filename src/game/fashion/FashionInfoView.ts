/*
 * Adds a model and a power value to the common item window. The item is looked up first among the
 * pet clothes, then among the mounts; whatever matches neither is taken as something the role
 * wears. Only that last case goes through FashionData, which supplies both the looks and the
 * attributes behind the power.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Cfg } from '#config/tables/index';
import { Item } from '#game/bag/Item';
import { ItemInfoView, itemInfoNodes } from '#game/dialogs/ItemInfoView';
import { GetAwakeCfgByItemid } from '#game/mount/mountLooks';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FashionData } from './FashionData';

const playerModel = 10001;
/** Also a rider fits on the stage. */
const modelScale = 1.3;

/** Tells about an item that changes how the role or a pet looks, and shows it worn. */
@registView
export class FashionInfoView extends ItemInfoView {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfo',
    ViewName: 'FashionInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    ...itemInfoNodes(),
    Model: child<UIModelShow>(),
    CapShow: child<MainCapItem>(),
  };

  override InitData(item: { item_id: number }): void {
    super.InitData(item);
    const { Model, CapShow } = this.viewNode;
    const pet = Cfg.CfgPetClothData?.all_pet_cloth.find(({ id }) => id === item.item_id);
    Model.setScale(modelScale);
    // Hidden up front because the pet and mount branches never touch it; showRole turns it on
    // again when it finds attributes to count.
    CapShow.visible = false;
    const mount = GetAwakeCfgByItemid(item.item_id);
    if (pet !== undefined) Model.setPath(ResPath.Npc(pet.res_id));
    else if (mount !== undefined) Model.setPath(ResPath.Ride(mount.mount_res));
    else this.showRole(item.item_id);
  }

  /** A gift is shown by its pieces, all worn at once; the power is that of the last. */
  private showRole(itemId: number): void {
    const { Model, CapShow } = this.viewNode;
    const data = FashionData.Inst();
    const pieces = Item.GetGiftlist(itemId).map(({ item_id }) => item_id);
    // An item without a gift list stands for itself, so the steps below treat a single piece as a
    // gift of one.
    const items = pieces.length > 0 ? pieces : [itemId];
    // The looks are laid over what the role wears now, and a later item wins where two change the
    // same part. A gift of a helmet and a weapon replaces those two and leaves the armour as it
    // is.
    Model.setPath(ResPath.ActorRole(playerModel), data.WornWith(...items));
    // Items that change no looks are passed over, so the last piece with a skin counts even if
    // something else follows it in the gift. If none has one, the power stays hidden.
    const skin = items.map((id) => data.GetSkin(id)).findLast((found) => found !== undefined);
    CapShow.visible = skin !== undefined;
    if (skin !== undefined) CapShow.SetData(AttrHelper.GetPower(skin.attr, false));
  }
}
