import type { AdTypeRow } from '#config/tables/cards';
import { Cfg } from '#config/tables/index';
import type { TitleRow } from '#config/tables/role';
import { CommonEvent } from '#framework/CommonEvent';
import { DataBase } from '#framework/DataBase';
import { EventCtrl } from '#framework/EventCtrl';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import { SMDMap } from '#framework/smartdata/SMDMap';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { Frame } from '#platform/assets/Frame';
import type {
  PB_MailBriefData,
  PB_SCAdvertisement,
  PB_SCAdvertisementInfo,
  PB_SCRoleInfoAck,
  PB_SCRoleSystemSetInfo,
} from '#proto';
import { GetAppearanceRes, type ResAppearance } from '../battle/bodies/looks';
import { CommonStruct, RoleInfo, type TYPE_APPEARANCE } from './CommonStruct';
import { checkAvatar, type PlatformUser } from './platformUser';
import { enterGame, tellOpenData } from './roleReports';
import { roleSources } from './roleSources';
import { applySetting, changeSetting } from './settings';

export class RoleResultData {
  @smartdata roleinfo = new RoleInfo();
  @smartdata appearance = CommonStruct.AppearanceParam();
  /** Experience within the current level. */
  @smartdata curExp = 0;
  /** Seconds since 1970. */
  @smartdata createTime = 0;
  /** Assigned at every change of the level, for those who wait for one; readers take `GetRoleLevel`. */
  @smartdata roleLevel = 0;
  /** Assigned with every list of attributes; readers take `GetCapability`. */
  @smartdata roleCap = 0;
  @smartdata RoleSystemSetInfo: PB_SCRoleSystemSetInfo | undefined;
  /** Grows when the avatar's picture has arrived. */
  @smartdata val = 0;
}

/** Counts that grow: the mail lists have changed; count the mails' red dot again. */
export class SMainFlush {
  @smartdata flush_mail = 0;
  @smartdata flush_red = 0;
}

export class AdFlush {
  /** Grows with every message about adverts. */
  @smartdata flush_info = 0;
  /** Adverts that were never watched may be missing in what the server tells. */
  isTold = false;
}

/** The player's role as the server last told it. */
export class RoleData extends DataBase {
  readonly ResultData = CreateSMD(RoleResultData);
  readonly MainFlush = CreateSMD(SMainFlush);
  readonly AdFlush = CreateSMD(AdFlush);
  readonly BaseAttribute = new SMDMap<BATTLE_ATTR, number>();
  /** Titles that the player has not looked at yet, by item id. */
  readonly TitleRedInfo = new SMDMap<number, number>();
  /** How often each advert was watched today, and from when on it may be watched again, by `AdType`. */
  readonly AdInfo = new Map<number, PB_SCAdvertisement>();

  MailUsualList: PB_MailBriefData[] = [];
  MailActList: PB_MailBriefData[] = [];
  /** Both lists, ordinary mails first. */
  MailList: PB_MailBriefData[] = [];
  /** The mail whose text was asked for last. */
  select_mail: PB_MailBriefData | undefined;

  /** What the platform calls the player, once the host has told it. */
  wx_User: PlatformUser | undefined;
  /** The avatar's picture; 0 while it loads and for a head of the game's own, none before the first role. */
  avatar_out_texture: Frame | 0 | undefined;

  /** The role of this login has arrived; the login window sets it back when it opens. */
  inGame = false;
  /** This login makes a new role. */
  isCreateRole = false;

  constructor() {
    super();
    EventCtrl.Inst().on(CommonEvent.PACK_WX_BE_AVATAR, this.onAvatar, this);
  }

  // ---- what the server tells

  SetRoleInfoAck({ curExp, createTime, roleinfo, appearance }: PB_SCRoleInfoAck): void {
    this.ResultData.curExp = Number(curExp);
    this.ResultData.createTime = createTime;
    this.ResultData.roleinfo = CommonStruct.RoleInfoParam(roleinfo);
    this.ResultData.appearance = CommonStruct.AppearanceParam(appearance);
    if (!this.inGame) {
      this.inGame = true;
      enterGame(this.isCreateRole);
    }
    checkAvatar();
  }

  SetRoleAttrList(type: BATTLE_ATTR, value: number): void {
    this.BaseAttribute.set(type, value);
  }

  SetRoleLevel(level: number): void {
    this.ResultData.roleinfo.level = level;
    this.ResultData.roleLevel = level;
  }

  SetRoleExp(exp: number): void {
    this.ResultData.curExp = exp;
  }

  SetCapability(cap: number): void {
    this.ResultData.roleinfo.cap = cap;
    this.ResultData.roleCap = cap;
    tellOpenData(this.GetCapability());
  }

  SetAdvertisementInfo({ isInit, adList }: PB_SCAdvertisementInfo): void {
    if (isInit === 1) this.AdInfo.clear();
    for (const ad of adList) this.AdInfo.set(ad.seq, ad);
    this.AdFlush.isTold = true;
    this.AdFlush.flush_info++;
  }

  SetTitleRedInfo(itemId: number, count: number): void {
    this.TitleRedInfo.set(itemId, count);
  }

  // ---- identity

  GetRoleId(): number {
    return this.ResultData.roleinfo.roleId;
  }

  GetRoleName(): string {
    return this.ResultData.roleinfo.name;
  }

  /** While the first change of the name is still free. */
  IsRoleFirstChangedName(): boolean {
    return this.ResultData.roleinfo.isFirstRename;
  }

  GetRoleLevel(): number {
    return this.ResultData.roleinfo.level;
  }

  GetRoleExp(): number {
    return this.ResultData.curExp;
  }

  /** What the level needs; -1 beyond the last one. */
  GetRoleExpByLevel(level: number): number {
    return Cfg.CfgRoleExpData?.exp_config.find((row) => row.level === level)?.exp ?? -1;
  }

  /** The role's own and that of its pets in battle. */
  GetCapability(): number {
    return this.ResultData.roleinfo.cap + (roleSources.petCapability() ?? 0);
  }

  GetAppearance(): TYPE_APPEARANCE {
    return this.ResultData.appearance;
  }

  /** The resources in which the role is drawn. */
  GetAppearanceRes(withMount = false, withAngel = true): ResAppearance {
    return GetAppearanceRes(this.GetAppearance(), withMount, withAngel);
  }

  // ---- head

  GetRoleHeadChar(): string {
    return this.ResultData.roleinfo.headChar;
  }

  GetRoleHeadUrl(): string {
    return this.ResultData.roleinfo.headChar;
  }

  /** Whether the head is one of the game's own pictures and no avatar. */
  IsCustomRoleHeadPic(): boolean {
    return Cfg.CfgTouXiangData?.touxiang[Number(this.GetRoleHeadChar())] !== undefined;
  }

  GetRoleHeadPic(): number {
    return this.IsCustomRoleHeadPic() ? Number(this.GetRoleHeadChar()) : this.ResultData.roleinfo.headPicId;
  }

  onAvatar(user: PlatformUser): void {
    this.wx_User = user;
    checkAvatar();
  }

  // ---- attributes

  GetAttributeData(type: BATTLE_ATTR): number | undefined {
    return this.BaseAttribute.get(type);
  }

  GetAllAttributeData(): ReadonlyMap<BATTLE_ATTR, number> {
    return this.BaseAttribute;
  }

  /** Every attribute that counts in battle, by type. */
  GetAllAttributeDataShow(): { attrType: BATTLE_ATTR; attrValue: number | undefined }[] {
    const types = Array.from(
      { length: BATTLE_ATTR.BATTLE_ATTR_MAX - 1 },
      (_, index): BATTLE_ATTR => index + 1,
    );
    return types.map((attrType) => ({ attrType, attrValue: this.GetAttributeData(attrType) }));
  }

  GetRoleAttrIsShow(type: BATTLE_ATTR): boolean {
    const row = Cfg.CfgDundriesData?.show_att.find(({ att_type }) => att_type === type);
    return row === undefined || row.is_show === 1;
  }

  // ---- titles

  GetTitleId(): number {
    return this.ResultData.roleinfo.titleId;
  }

  GetRoleTitleShowList(): readonly TitleRow[] {
    return Cfg.CfgTitleCfgData?.titile ?? [];
  }

  GetRoleTitleInfo(itemId: number): TitleRow | undefined {
    return Cfg.CfgTitleCfgData?.titile.find(({ for_item_id }) => for_item_id === itemId);
  }

  // ---- settings

  /** The level from which a role may chat. */
  GetDundreiesChatLv(): number | undefined {
    return Cfg.CfgDundriesData?.other[0]?.chatlv;
  }

  SetRoleSystemSetInfo(message: PB_SCRoleSystemSetInfo): void {
    this.ResultData.RoleSystemSetInfo = message;
    applySetting(ROLE_SETTING_TYPE.SettingMusic);
    applySetting(ROLE_SETTING_TYPE.SettingAudio);
  }

  /** 0 is on, also before the settings have arrived. */
  GetRoleSystemSetInfo(type: ROLE_SETTING_TYPE): number {
    return this.ResultData.RoleSystemSetInfo?.systemSetList[type]?.systemSetParam ?? 0;
  }

  ChangeRoleSystemSetInfo(type: ROLE_SETTING_TYPE, value: number): void {
    changeSetting(type, value);
  }

  // ---- mails and adverts

  GetMailRedPoint(): number {
    const waits = ({ isFetch, itemData }: PB_MailBriefData) => isFetch === 0 && itemData.length > 0;
    return this.MailUsualList.some(waits) || this.MailActList.some(waits) ? 1 : 0;
  }

  GetSettingRedPoint(): number {
    return this.GetMailRedPoint();
  }

  GetAdvertisementInfoBySeq(seq: number): PB_SCAdvertisement | undefined {
    return this.AdInfo.get(seq);
  }

  CfgAdTypeSeq(seq: number): AdTypeRow | undefined {
    return Cfg.CfgAdData?.ad_type.find((row) => row.seq === seq);
  }

  /** The settings stay, so that the login is as quiet as the player wants it; the next role brings its own. */
  override onSwitch(): void {
    const { RoleSystemSetInfo } = this.ResultData;
    ResetSMD(this.ResultData);
    this.ResultData.RoleSystemSetInfo = RoleSystemSetInfo;
    this.BaseAttribute.clear();
    this.TitleRedInfo.clear();
    this.AdInfo.clear();
    this.AdFlush.isTold = false;
    this.AdFlush.flush_info++;
    this.MailUsualList = [];
    this.MailActList = [];
    this.MailList = [];
    this.select_mail = undefined;
    checkAvatar();
    this.MainFlush.flush_mail++;
    this.MainFlush.flush_red++;
  }
}
