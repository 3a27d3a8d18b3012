import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { PetAvatarCell } from '#game/widgets/PetAvatarCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCRolePetData } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetCtrl } from './PetCtrl';
import { PetData } from './PetData';
import { PetInfoCell } from './PetInfoCell';
import { positionLevel, positions } from './petFight';

/** Stands for no pet in a request. */
const nobody = -1;

const isOpen = (position: number) => RoleData.Inst().GetRoleLevel() >= positionLevel(position);

class PetEmBattleViewShowItem extends BaseItemGB<number> {
  override viewNode = {
    PetHead: child<PetAvatarCell>(),
    GpLock: child<UIObject>(),
    DescShow: child<UIText>(),
  };

  override SetData(position: number): void {
    super.SetData(position);
    const { PetHead, GpLock, DescShow } = this.viewNode;
    const pet = isOpen(position) ? PetData.Inst().petInFight(position) : undefined;
    GpLock.visible = !isOpen(position);
    DescShow.visible = !isOpen(position);
    UH.SetText(DescShow, Format(Language.Pet.UpTip2, positionLevel(position)));
    PetHead.visible = pet !== undefined;
    if (pet === undefined) return;
    const { petId, petOrder, petIndex, petLevel: level } = pet;
    PetHead.SetData({ petId, petOrder, petIndex, level });
  }
}

/** Chooses the two pets that fight beside the role. */
@registView
export class PetEmBattleView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PetEmBattle,Pet',
    ViewName: 'PetEmBattleView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ShowItem', ExtendsClass: PetEmBattleViewShowItem },
    { PkgName: 'Pet', ResName: 'PetInfoCell', ExtendsClass: PetInfoCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    ListShow: child<UIList>(),
    ListPet: child<UIList>(),
    BtnConfirm: child<CommonButtonBuy>(),
  };
  private position = 0;
  private petIndex = 0;

  override InitData(): void {
    const { Board, BtnConfirm } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnConfirm.onClick(this.OnClickConfirm, this);
    const refresh = () => this.build();
    const { ResultData } = PetData.Inst();
    this.AddSmartDataCare(ResultData, refresh, 'is_embattle_change', 'is_pet_list_change', 'is_pet_change');
    const unlock = () => this.viewNode.ListShow.SetData(positions);
    this.AddSmartDataCare(RoleData.Inst().ResultData, unlock, 'roleLevel');
    this.build();
  }

  private get pet(): PB_SCRolePetData | undefined {
    return PetData.Inst().GetPetInfo(this.petIndex);
  }

  private build(): void {
    const { ListShow, ListPet } = this.viewNode;
    const { pets } = PetData.Inst();
    if (this.pet === undefined) this.petIndex = pets[0]?.petIndex ?? 0;
    const place = pets.findIndex(({ petIndex }) => petIndex === this.petIndex);
    ListShow.SetData(
      positions,
      (row) => this.choosePosition((row as PetEmBattleViewShowItem).GetData()),
      this.position,
    );
    ListPet.SetData(pets, (row) => this.choosePet((row as PetInfoCell).GetData()), place);
    ListPet.scrollToView(place);
    this.showAction();
  }

  private choosePosition(position: number): void {
    this.position = position;
    this.showAction();
  }

  private choosePet({ petIndex }: PB_SCRolePetData): void {
    this.petIndex = petIndex;
    this.showAction();
  }

  private showAction(): void {
    const { upTip3, pet_outbattle_desc, downTip } = Language.Pet;
    const there = PetData.Inst().petInFight(this.position);
    const leaves = there?.petIndex === this.petIndex;
    this.viewNode.BtnConfirm.SetTitle(there === undefined ? upTip3 : leaves ? pet_outbattle_desc : downTip);
  }

  private OnClickConfirm(): void {
    const { position, pet } = this;
    const { UpTip2, pet_embattle_succ, pet_outbattle_succ, pet_changebattle_succ, pet_changepos_succ } =
      Language.Pet;
    if (pet === undefined) return;
    if (!isOpen(position)) {
      PublicPopupCtrl.Inst().Center(Format(UpTip2, positionLevel(position)));
      return;
    }
    const there = PetData.Inst().petInFight(position)?.petIndex ?? nobody;
    const other = positions.find((each) => PetData.Inst().petInFight(each)?.petIndex === pet.petIndex);
    if (other === position) this.place([[nobody, position]], pet_outbattle_succ);
    else if (other !== undefined) {
      const swap: [number, number][] = [
        [nobody, other],
        [pet.petIndex, position],
      ];
      if (there !== nobody) swap.push([there, other]);
      this.place(swap, pet_changepos_succ);
    } else
      this.place([[pet.petIndex, position]], there === nobody ? pet_embattle_succ : pet_changebattle_succ);
  }

  /** Puts pets into positions, one after the other, and tells of it once they stand there. */
  private place(steps: readonly (readonly [petIndex: number, position: number])[], success: string): void {
    const data = PetData.Inst();
    const wanted = new Map(steps.map(([petIndex, position]) => [position, petIndex]));
    const isPlaced = () =>
      [...wanted].every(
        ([position, petIndex]) => (data.petInFight(position)?.petIndex ?? nobody) === petIndex,
      );
    const send = () => {
      for (const step of steps) PetCtrl.Inst().SendPetReq(PET_OP_TYPE.SET_FIGHT, ...step);
    };
    const names = [...wanted.keys()].map((position) => `pet position ${position}`);
    askOnce(names, data.ResultData, isPlaced, send, (isDone) => {
      if (isDone) PublicPopupCtrl.Inst().Center(success);
    });
  }
}
