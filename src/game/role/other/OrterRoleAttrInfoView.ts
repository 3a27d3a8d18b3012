/*
 * Shows a window with two tabs that sets figures side by side: the role against another player, or
 * the pets of both. Each tap goes through OnClickTab, which turns the pet tab down unless both
 * sides have a pet, and on to FlushShow, which takes the rows from OtherRoleData and fills the two
 * heads. Small functions at the end bring roles and pets into one common shape for the heads. The
 * other player's record must already be stored in OtherRoleData, as nothing here asks the server
 * for it.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { petRow } from '#game/pet/petConfig';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { PetAvatarCell } from '#game/widgets/PetAvatarCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CommonStruct } from '../CommonStruct';
import { RoleData } from '../RoleData';
import { roleSources } from '../roleSources';
import { type CompareRow, CompareTab, OtherRoleData } from './OtherRoleData';

/** One side of the comparison: a role, or a pet when it has a pet id. */
export interface OtherRoleHeadData {
  cap: number;
  name: string;
  level: number;
  /**
   * Its mere presence makes the head a pet's, so a role must leave it undefined; even 0 would
   * switch to the pet picture.
   */
  pet_id?: number;
  petOrder?: number;
  head_pic?: number;
  head_url?: string;
}

class OtherRoleHead extends BaseItem<OtherRoleHeadData> {
  override viewNode = {
    AvatarShow: child<AvatarCell>(),
    PetShow: child<PetAvatarCell>(),
    NameShow: child<UIText>(),
    CapShow: child<MainCapItem>(),
  };

  override SetData(head: OtherRoleHeadData): void {
    super.SetData(head);
    const { AvatarShow, PetShow, NameShow, CapShow } = this.viewNode;
    const { cap, name, level, pet_id, petOrder = 0, head_pic = 0, head_url = '' } = head;
    AvatarShow.visible = pet_id === undefined;
    PetShow.visible = pet_id !== undefined;
    if (pet_id === undefined) AvatarShow.SetData({ headPicId: head_pic, avatarUrl: head_url, level });
    else PetShow.SetData({ petId: pet_id, petOrder, petIndex: -1, level });
    UH.SetText(NameShow, name);
    CapShow.SetData(cap);
  }
}

/**
 * Gap rows are null and get the CompareLine resource instead, so this item can count on a row
 * being there.
 */
class CompareItem extends BaseItem<NonNullable<CompareRow>> {
  override viewNode = {
    NameShow: child<UIText>(),
    MyShow: child<UIText>(),
    OtherShow: child<UIText>(),
    ArrowSp: child<UILoader>(),
  };

  override SetData(row: NonNullable<CompareRow>): void {
    super.SetData(row);
    const { NameShow, MyShow, OtherShow, ArrowSp } = this.viewNode;
    const { type, my_num, other_num } = row;
    UH.SetText(NameShow, AttrListName[type]);
    UH.SetText(MyShow, AttrHelper.Percent(type, my_num));
    UH.SetText(OtherShow, AttrHelper.Percent(type, other_num));
    // Own 120 against 100 shows the first sprite, 100 against 120 the second. With equal values
    // the second is still set below, but stays hidden.
    ArrowSp.visible = my_num !== other_num;
    UH.SpriteName(ArrowSp, 'CommonAtlas', my_num > other_num ? 'JianTouLv' : 'JianTouHong2');
  }
}

class CompareTabItem extends BaseItemGB<string> {
  override SetData(title: string): void {
    super.SetData(title);
    this.title = title;
  }
}

/** Sets another player's attributes against the player's own, and the pets in battle against each other. */
@registView
export class OrterRoleAttrInfoView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'OrterRoleAttrInfo,Pet',
    ViewName: 'OrterRoleAttrInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'OtherRoleHead', ExtendsClass: OtherRoleHead },
    { ResName: 'CompareItem', ExtendsClass: CompareItem },
    { ResName: 'CompareTabItem', ExtendsClass: CompareTabItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    TabList: child<UIList>(),
    MyHead: child<OtherRoleHead>(),
    OtherHead: child<OtherRoleHead>(),
    AttrList: child<UIList>(),
  };

  override InitData(): void {
    const { Board, TabList } = this.viewNode;
    const { Role, Pet } = Language.RoleSetting;
    Board.SetData(new BoardData(this));
    // The titles must stand in the order of CompareTab, because OnClickTab and FlushShow take the
    // selected index as its value: 0 for the role, 1 for the pet.
    TabList.SetData([Role, Pet], () => this.OnClickTab(), CompareTab.Role);
  }

  private OnClickTab(): void {
    const { TabList } = this.viewNode;
    // Both pets are needed: ownPetHead and otherPetHead assert that theirs exists and would throw
    // without it.
    const hasPets = roleSources.embattledPet() !== undefined && OtherRoleData.Inst().IsOtherPetEmbattle();
    if (TabList.selectedIndex === CompareTab.Pet && !hasPets) {
      PublicPopupCtrl.Inst().Center(Language.Arena.NoPet);
      TabList.selectedIndex = CompareTab.Role;
    }
    // The index is read again here, so a refused pet tab falls back to the comparison of the
    // roles.
    this.FlushShow(TabList.selectedIndex);
  }

  private FlushShow(tab: CompareTab): void {
    const { MyHead, OtherHead, AttrList } = this.viewNode;
    const rows = OtherRoleData.Inst().GetAttrInfo(tab);
    // Renewed with each call, since the function looks into the rows of this call; a former one
    // would still choose by the other tab's array. It comes before SetData so that the list picks
    // its resources by the new rows.
    AttrList.rowFor = (index) => (rows[index] === null ? 'CompareLine' : 'CompareItem');
    AttrList.SetData(rows);
    MyHead.SetData(tab === CompareTab.Pet ? ownPetHead() : ownHead());
    OtherHead.SetData(tab === CompareTab.Pet ? otherPetHead() : otherHead());
  }
}

function ownHead(): OtherRoleHeadData {
  const role = RoleData.Inst();
  return {
    cap: role.GetCapability(),
    name: role.GetRoleName(),
    level: role.GetRoleLevel(),
    head_pic: role.GetRoleHeadPic(),
    head_url: role.GetRoleHeadUrl(),
  };
}

function otherHead(): OtherRoleHeadData {
  // Works on the same stored answer as the information window. RoleInfoParam's headPicId and
  // headChar become the head's picture id and address.
  const info = CommonStruct.RoleInfoParam(OtherRoleData.Inst().GetOtherRoleRet()?.roleinfo);
  const { cap, name, level, headPicId, headChar } = info;
  return { cap, name, level, head_pic: headPicId, head_url: headChar };
}

/**
 * An id without a row in the pet table gives an empty name instead of an error.
 */
const petName = (id: number): string => petRow(id)?.pet_name ?? '';

function ownPetHead(): OtherRoleHeadData {
  // The assertion holds because OnClickTab lets the pet tab through only while a pet is embattled.
  const { petId, petOrder, petLevel, capability } = roleSources.embattledPet()!;
  return { cap: capability, name: petName(petId), level: petLevel, pet_id: petId, petOrder };
}

function otherPetHead(): OtherRoleHeadData {
  const { petId, petOrder, petLevel, petCap } = OtherRoleData.Inst().GetOtherPet()!;
  // Number() turns the message's petCap into the plain number that cap asks for.
  return { cap: Number(petCap), name: petName(petId), level: petLevel, pet_id: petId, petOrder };
}
