/*
 * Spreads the parts of a head display over three child nodes. The level comes with the item's data
 * in SetData, while the picture and the red dot count have calls of their own, so setting new data
 * leaves both as they were.
 */
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { levelText } from '#game/widgets/levelText';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { Frame } from '#platform/assets/Frame';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** The player's head and level on the top bar. */
export class RoleAvatarItem extends BaseItemGB<{ level: number }> {
  override viewNode = {
    AvatarShow: child<AvatarCell>(),
    LevelShow: child<UIText>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(role: { level: number }): void {
    super.SetData(role);
    UH.SetText(this.viewNode.LevelShow, levelText(role.level));
  }

  SeSpriteFrame(picture: Frame): void {
    this.viewNode.AvatarShow.SeSpriteFrame(picture);
  }

  /**
   * Puts the avatar cell's own default in place of a picture.
   */
  DefaultShow(): void {
    this.viewNode.AvatarShow.DefaultShow();
  }

  SetNum(count: number): void {
    this.viewNode.RedPoint.SetNum(count);
  }
}
