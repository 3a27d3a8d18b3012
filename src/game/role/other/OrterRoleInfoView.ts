/*
 * Draws a window about the player whose answer OtherRoleData holds: identity, model, worn things,
 * base attributes and badges for some systems. The view keeps no copy of its own; each FlushShow
 * reads the stored answer afresh and redraws all parts. It runs once at opening and again whenever
 * is_change grows, which is how a newer answer reaches a window that is already open. BtnAttr
 * leads on to the comparison window, which reads the same stored answer.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { Format } from '#framework/helpers/Format';
import { wornAngel } from '#game/angel/wornAngel';
import { GetAppearanceRes } from '#game/battle/bodies/looks';
import { MainAngelButton, MainMountButton } from '#game/main/wornButtons';
import type { AttrRow } from '#game/widgets/AttrItemCell';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RoleTitleItem1 } from '#game/widgets/RoleTitleItem';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { CommonStruct } from '../CommonStruct';
import { OrterRoleAttrInfoView } from './OrterRoleAttrInfoView';
import { OtherRoleData } from './OtherRoleData';

const playerActor = 10001;
/**
 * Rows appear in the list in this order.
 */
const baseAttrs = [BATTLE_ATTR.HP, BATTLE_ATTR.ATTACK, BATTLE_ATTR.ARMOR, BATTLE_ATTR.SPEED];

/** How far one of the player's systems has come, as a quality; 0 is not open yet. */
interface SystemBadge {
  icon: string;
  title: string;
  /**
   * Becomes part of a sprite name, so a value above 0 needs its picture in CommonAtlas: 3 asks for
   * PinZhi3.
   */
  quality: number;
}

class OtherRoleExtraCell extends BaseItem<SystemBadge> {
  override viewNode = {
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    TitleShow: child<UIText>(),
    GpOpen: child<UIObject>(),
    NotOpen: child<UIObject>(),
  };

  override SetData(badge: SystemBadge): void {
    super.SetData(badge);
    const { QuaIcon, Icon, TitleShow, GpOpen, NotOpen } = this.viewNode;
    const { icon, title, quality } = badge;
    GpOpen.visible = quality > 0;
    NotOpen.visible = quality === 0;
    // Leaving here means that PinZhi0 is never asked for, and that a closed badge may come with an
    // empty icon and title.
    if (quality === 0) return;
    UH.SpriteName(QuaIcon, 'CommonAtlas', `PinZhi${quality}`);
    UH.SpriteName(Icon, 'Main', icon);
    UH.SetText(TitleShow, title);
  }
}

class OtherRoleAttrCell extends BaseItem<AttrRow> {
  override viewNode = { NameShow: child<UIText>(), ValueShow: child<UIText>() };

  override SetData(attr: AttrRow): void {
    super.SetData(attr);
    UH.SetText(this.viewNode.NameShow, AttrListName[attr.type]);
    UH.SetText(this.viewNode.ValueShow, AttrHelper.Percent(attr.type, attr.add));
  }
}

/** Tells about another player; the next answer of the server may be about somebody else. */
@registView
export class OrterRoleInfoView extends BaseView {
  /**
   * The Main package is named as well, because the angel and mount buttons below are taken from
   * it.
   */
  protected override viewRegcfg = {
    UIPackName: 'OrterRoleInfo,Main',
    ViewName: 'OrterRoleInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'OtherRoleExtraCell', ExtendsClass: OtherRoleExtraCell },
    { ResName: 'OtherRoleAttrCell', ExtendsClass: OtherRoleAttrCell },
    { PkgName: 'Main', ResName: 'ButtonAngel', ExtendsClass: MainAngelButton },
    { PkgName: 'Main', ResName: 'ButtonMount', ExtendsClass: MainMountButton },
  ];
  protected override viewNode = {
    BtnClose: child<UIButton>(),
    NameShow: child<UIText>(),
    CapShow: child<MainCapItem>(),
    AvatarShow: child<AvatarCell>(),
    TitleShow: child<RoleTitleItem1>(),
    ModelShow: child<UIModelShow>(),
    ScoreShow: child<UIText>(),
    GuildShow: child<UIText>(),
    EquipList: child<UIList>(),
    AttrList: child<UIList>(),
    BtnAngel: child<MainAngelButton>(),
    BtnMount: child<MainMountButton>(),
    ExtraList: child<UIList>(),
    BtnAttr: child<UIButton>(),
  };

  override InitData(): void {
    const { BtnClose, BtnAttr } = this.viewNode;
    BtnClose.onClick(this.closeView, this);
    BtnAttr.onClick(() => ViewManager.Inst().OpenView(OrterRoleAttrInfoView));
    // SetOtherRoleRet raises is_change only while this window is open and opens it otherwise. The
    // watch therefore serves later answers, while the direct call below shows the one that led to
    // the opening.
    this.AddSmartDataCare(OtherRoleData.Inst().ResultData, () => this.FlushShow(), 'is_change');
    this.FlushShow();
  }

  private FlushShow(): void {
    this.FlushRole();
    this.FlushWorn();
    this.viewNode.ExtraList.SetData(systemBadges());
  }

  private FlushRole(): void {
    const { NameShow, CapShow, AvatarShow, TitleShow, ScoreShow, GuildShow } = this.viewNode;
    // With no stored answer, as after onSwitch has cleared it, roleinfo is simply undefined here
    // and the destructuring doesn't throw.
    const { roleinfo } = OtherRoleData.Inst().GetOtherRoleRet() ?? {};
    const { name, level, cap, headPicId, headChar, titleId, guildName } =
      CommonStruct.RoleInfoParam(roleinfo);
    const { Role } = Language;
    UH.SetText(NameShow, name);
    CapShow.SetData(cap);
    AvatarShow.SetData({ headPicId, avatarUrl: headChar, level });
    // The knight level is read from the raw record, not from RoleInfoParam's result, and so needs
    // its own fallback to 0.
    TitleShow.SetData({ title: titleId, level: roleinfo?.knightLevel ?? 0 });
    // The score is the same cap that CapShow displays, only written by ConverMoney.
    UH.SetText(ScoreShow, Format(Role.ScoreShow, DataHelper.ConverMoney(cap)));
    // The || also catches an empty guild name, which ?? would let through as a blank.
    UH.SetText(GuildShow, Format(Role.GuildShow, guildName || Role.Wu));
  }

  private FlushWorn(): void {
    const { ModelShow, EquipList, AttrList, BtnAngel, BtnMount } = this.viewNode;
    const data = OtherRoleData.Inst();
    // These defaults cover both a missing answer and single fields that are undefined, so the
    // lists below can be mapped without a check.
    const {
      appearance,
      equipList = [],
      roleAttrList = [],
      angelAppearance = -1,
    } = data.GetOtherRoleRet() ?? {};
    const look = GetAppearanceRes(CommonStruct.AppearanceParam(appearance), true, true);
    // The model's path is the same for whichever player is shown; what differs between players
    // comes from the look.
    ModelShow.setPath(ResPath.ActorRole(playerActor), look);
    // An empty slot becomes null instead of being dropped, so that later pieces keep their places:
    // item ids 5, 0, 7 give 5, null, 7.
    EquipList.SetData(equipList.map((piece) => (piece.itemId > 0 ? piece : null)));
    // The attribute list is indexed by the attribute's own number, not searched; a missing entry
    // counts as 0, so the row still appears.
    AttrList.SetData(baseAttrs.map((type): AttrRow => ({ type, add: roleAttrList[type]?.attrValue ?? 0 })));
    const { id, color } = data.GetMountInfo();
    BtnAngel.SetData(wornAngel(angelAppearance));
    // GetMountInfo gives the id -1 both for no mount and for one without a config row; the button
    // then gets no data.
    BtnMount.SetData(id < 0 ? undefined : { icon: id, quality: color });
  }
}

function systemBadges(): SystemBadge[] {
  const { GemAtelier, Fashion, StarMap, Inscription, Fish } = Language;
  const data = OtherRoleData.Inst();
  const { gemLevel = 0, starMapLevel = 0 } = data.GetOtherRoleRet() ?? {};
  // The position in this array is the position in the window. Gem and star map levels serve
  // directly as qualities and are 0 without an answer, while GetShiZhuangLevel never goes below
  // ItemColor.Blue.
  return [
    { icon: 'BaoShi', title: GemAtelier.MainTitle, quality: gemLevel },
    { icon: 'ShiZhuang', title: Fashion.Title, quality: data.GetShiZhuangLevel() },
    { icon: 'XingTu', title: StarMap.MainTitle, quality: starMapLevel },
    { icon: 'MingWen', title: Inscription.MainTitle, quality: 0 },
    { icon: 'ZhanGui', title: Fish.MainTitle, quality: 0 },
    { icon: '', title: '', quality: 0 },
  ];
}
