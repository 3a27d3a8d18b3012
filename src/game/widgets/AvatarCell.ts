import { Cfg } from '#config/tables/index';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { RoleData } from '#game/role/RoleData';
import type { Frame } from '#platform/assets/Frame';
import { resources } from '#platform/assets/Resources';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';

/** Whose head it is: a head picture's number, or the address of an avatar or such a number as text. */
export interface AvatarData {
  headPicId?: number;
  avatarUrl?: string;
  level?: number;
}

/** The avatars that were shown in this run, by address. */
const avatars = new Map<string, Frame>();

/** A player's head, with their level when it is given. */
export class AvatarCell extends BaseItem<AvatarData> {
  override viewNode = { HeadShow: child<UILoader>(), GpLevel: child<UIObject>(), LevelShow: child<UIText>() };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.GpLevel.visible = false;
  }

  override SetData(avatar: AvatarData): void {
    super.SetData(avatar);
    const { headPicId, avatarUrl = '', level } = avatar;
    UH.SetText(this.viewNode.LevelShow, level === undefined ? '' : `LV.${level}`);
    this.viewNode.GpLevel.visible = level !== undefined;
    const isOwnPicture = avatarUrl !== '' && Cfg.CfgTouXiangData?.touxiang[Number(avatarUrl)] !== undefined;
    // Also until an avatar has come, and for good when it doesn't.
    UH.SetIcon(this.viewNode.HeadShow, (isOwnPicture && avatarUrl) || headPicId || 1, ICON_TYPE.Role);
    if (avatarUrl !== '' && !isOwnPicture) this.showRemote(avatarUrl);
  }

  /** The player's own head. */
  DefaultShow(): void {
    const role = RoleData.Inst();
    this.SetData({ headPicId: role.GetRoleHeadPic(), avatarUrl: role.GetRoleHeadUrl() });
  }

  SeSpriteFrame(picture: Frame): void {
    if (!this.isDisposed) this.viewNode.HeadShow.frame = picture;
  }

  private showRemote(address: string): void {
    const known = avatars.get(address);
    if (known !== undefined) {
      this.SeSpriteFrame(known);
      return;
    }
    resources.loadRemotePicture(ResPath.WxAvatar(address), (_error, picture) => {
      if (picture === null) return;
      avatars.set(address, picture);
      if (this._data?.avatarUrl === address) this.SeSpriteFrame(picture);
    });
  }
}
