import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { holdOffer, offerOf } from '#ui/popups/holdOffer';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { changePet } from './changePet';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetCtrl } from './PetCtrl';
import { PetData } from './PetData';
import { type EvolDetail, type EvolvedAttr, evolutionOf } from './petEvolution';

class PetEvolAttr extends BaseItem<EvolvedAttr> {
  override viewNode = {
    Name1: child<UIText>(),
    Value1: child<UIText>(),
    Name2: child<UIText>(),
    Value2: child<UIText>(),
  };

  override SetData({ type, add, next_add }: EvolvedAttr): void {
    const { Name1, Value1, Name2, Value2 } = this.viewNode;
    UH.SetText(Name1, type);
    UH.SetText(Value1, add);
    UH.SetText(Name2, type);
    UH.SetText(Value2, next_add);
  }
}

/** Shows what a pet can become, and lets it. */
@registView
export class PetEvolView extends BaseView<{ index: number }> {
  protected override viewRegcfg = {
    UIPackName: 'PetEvol',
    ViewName: 'PetEvolView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'EvolAttr', ExtendsClass: PetEvolAttr }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    ModelLeft: child<UIModelShow>(),
    ModelRight: child<UIModelShow>(),
    Name: child<UIRichText>(),
    NextName: child<UIRichText>(),
    AttrList: child<UIList>(),
    HuoBiIcon: child<UILoader>(),
    HuoBiNum: child<UIText>(),
    BtnEvol: child<UIObject>(),
    EvolRedPoint: child<RedPoint>(),
  };

  /** Whether the pet is still the one that the window shows. */
  private holds = () => true;

  override InitData({ index }: { index: number }): void {
    const { Board, BtnEvol } = this.viewNode;
    Board.SetData(new BoardData(this, Language.Pet.EvolTitle));
    BtnEvol.onClick(this.OnClickEvol, this);
    const { ResultData } = PetData.Inst();
    this.AddSmartDataCare(ResultData, () => this.Flush(), 'flush_evol_attr');
    const pet = () => PetData.Inst().GetPetInfo(index);
    this.holds = holdOffer(
      this,
      offerOf(ResultData, () => [pet()?.petId, pet()?.petLevel]),
    );
    this.AskWhileOpen(() => PetCtrl.Inst().SendPetReq(PET_OP_TYPE.SEND_EVO_ATTR, index));
    this.Flush();
  }

  private get detail(): EvolDetail | undefined {
    const pet = PetData.Inst().GetPetInfo(this.ViewParams!.index);
    return pet && evolutionOf(pet);
  }

  private Flush(): void {
    const { detail } = this;
    if (detail === undefined) return;
    const { ModelLeft, ModelRight, Name, NextName, AttrList, HuoBiIcon, HuoBiNum, EvolRedPoint } =
      this.viewNode;
    const { item_id, num } = detail.up_data;
    ModelLeft.setPath(ResPath.Npc(detail.pet_res));
    ModelRight.setPath(ResPath.Npc(detail.next_pet_res));
    UH.SetText(Name, detail.name);
    UH.SetText(NextName, detail.next_name);
    AttrList.SetData(detail.attr_list);
    UH.SetIcon(HuoBiIcon, Item.GetIconId(item_id), ICON_TYPE.ITEM);
    UH.SetText(HuoBiNum, num);
    EvolRedPoint.SetNum(Item.GetNum(item_id) >= num);
  }

  private OnClickEvol(): void {
    const { detail } = this;
    if (detail === undefined || !this.holds()) return;
    const { item_id, num } = detail.up_data;
    const missing = num - Item.GetNum(item_id);
    if (missing > 0) {
      Item.OnItemInfo(Item.Create({ item_id, num: missing }));
      PublicPopupCtrl.Inst().Center(Language.Pet.NoItemsForEvol);
      return;
    }
    const pet = PetData.Inst().GetPetInfo(this.ViewParams!.index)!;
    if (changePet(pet, PET_OP_TYPE.GRADE_UP_EVO)) this.closeView();
  }
}
