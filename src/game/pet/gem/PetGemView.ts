/*
 * Shows the current pet's model, battle attributes and six gem slots, and leads to the gem list
 * and the compose window. Flush redraws everything from PetData after changes of pets, gems or the
 * bag and ends with FlushRed, which can also run alone when only the marks have to be renewed.
 * Clicks on slots are handled by PetGemItem, not here.
 */
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { BagData } from '#game/bag/BagData';
import { AttrItemCell } from '#game/widgets/AttrItemCell';
import { CommonButton } from '#game/widgets/CommonButton';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child, childList } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { PetData } from '../PetData';
import { petLook } from '../petLook';
import { GetGemComposeRed } from './gemReds';
import { shownGemSlots } from './gemSlots';
import { openAllGems } from './openGemStore';
import { PetGemComposeView } from './PetGemComposeView';
import { PetGemItem } from './PetGemItem';
import { gemCell } from './PetGemLvItem';

const helpKey = 16;

/** The gems of the pet that the pet window shows. */
@registView
export class PetGemView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PetGem',
    ViewName: 'PetGemView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Normal and special slots are separate UI resources but share PetGemItem, as its behaviour
   * depends on the slot's data alone.
   */
  protected override extendsCfg = [
    gemCell,
    { ResName: 'PetGemItem', ExtendsClass: PetGemItem },
    { ResName: 'PetTsGemItem', ExtendsClass: PetGemItem },
    { ResName: 'BtnGemTool', ExtendsClass: CommonButton },
    { ResName: 'PetAttrCell', ExtendsClass: AttrItemCell },
    { ResName: 'PetGemItemAttr', ExtendsClass: AttrItemCell },
    { ResName: 'PetTsGemItemAttr', ExtendsClass: AttrItemCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    ListAttr: child<UIList>(),
    PetModel: child<UIModelShow>(),
    GemItem: childList<PetGemItem>(6),
    BtnStore: child<UIObject>(),
    BtnCompose: child<CommonButton>(),
  };

  override InitData(): void {
    const { Board, BtnStore, BtnCompose } = this.viewNode;
    Board.SetData(new BoardData(this, null, helpKey));
    BtnStore.onClick(openAllGems);
    BtnCompose.onClick(() => ViewManager.Inst().OpenView(PetGemComposeView));
    const { ResultData } = PetData.Inst();
    const flush = () => this.Flush();
    this.AddSmartDataCare(ResultData, flush, 'is_pet_change', 'is_ts_gem_change', 'flush_cloth_wear');
    this.AddSmartDataCare(BagData.Inst().BagItemData, flush, 'OtherChange');
    // Renews the marks only, leaving the model, the attributes and the slots as they are.
    this.AddSmartDataCare(ResultData, () => this.FlushRed(), 'flush_gem_red');
    this.Flush();
  }

  private Flush(): void {
    const { GemItem, ListAttr, PetModel } = this.viewNode;
    // Slots are matched to items by position, so shownGemSlots must deliver them in the order of
    // the GemItem children. A slot without an item is skipped.
    shownGemSlots().forEach((slot, index) => {
      GemItem[index]?.SetData(slot);
    });
    const pet = PetData.Inst().GetPetInfo(PetData.Inst().CurShowPetIndex);
    // Without a pet the attributes and the model keep what they showed, while the slots and marks
    // are still renewed.
    if (pet !== undefined) {
      // Attribute types start at 1 and end before BATTLE_ATTR_MAX: a maximum of 5 would give a
      // length of 4 and the types 1, 2, 3 and 4.
      const types = Array.from({ length: BATTLE_ATTR.BATTLE_ATTR_MAX - 1 }, (_, index) => index + 1);
      // Every type gets a row, with 0 where the pet has no such attribute, so the list keeps the
      // same length for each pet.
      ListAttr.SetData(types.map((type) => ({ type, add: pet.attrList[type] ?? 0 })));
      PetModel.setPath(ResPath.Npc(petLook(pet).res));
    }
    // SetData has already renewed the marks of the slots it filled; this call is needed for the
    // compose button.
    this.FlushRed();
  }

  private FlushRed(): void {
    // Items that never got a slot can be called as well, since PetGemItem checks for missing data.
    for (const item of this.viewNode.GemItem) item.FlushRed();
    this.viewNode.BtnCompose.ShowRedPoint(GetGemComposeRed() > 0);
  }
}
