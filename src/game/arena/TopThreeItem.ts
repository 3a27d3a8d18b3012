/*
 * Shows one podium place: name, score, avatar, cap and a dressed model. SetData fills the plain
 * widgets at once, while the model may need a look that has to be requested by role id. shownId
 * remembers whose model was last asked for and awaitedId whose answer is still due, so a cell
 * given a new role drops the old request first.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { GetAppearanceRes } from '#game/battle/bodies/looks';
import { CommonStruct } from '#game/role/CommonStruct';
import { lookAtRanked } from '#game/role/other/lookAtRanked';
import { OtherRoleCtrl } from '#game/role/other/OtherRoleCtrl';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCGetOtherRoleRet } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';

const playerActor = 10001;

/** Who stands on a place of the podium. */
export interface PodiumPlace {
  roleId: number;
  name: string;
  value: number;
  headPicId: number;
  headChar: string;
  cap: number;
}

/**
 * Built anew on each call and used when SetData gets undefined, so an empty place goes through the
 * same path as a taken one.
 */
const nobody = (): PodiumPlace => ({
  roleId: 0,
  name: Language.Common.RoleEmpty,
  value: 0,
  headPicId: 1,
  headChar: '',
  cap: 0,
});

/** One of the three best of a ranking, as they look; robots wear nothing of their own. */
export class TopThreeItem extends BaseItem<PodiumPlace> {
  override viewNode = {
    Name: child<UIText>(),
    Score: child<UIText>(),
    ModelShow: child<UIModelShow>(),
    AvatarCell: child<AvatarCell>(),
    Cap: child<MainCapItem>(),
  };
  private shownId: number | undefined;
  private awaitedId: number | undefined;

  override onConstruct(): void {
    super.onConstruct();
    // The place is read at the moment of the tap, so this one listener serves whatever SetData
    // brings later; role id 0 marks an empty place and does nothing.
    this.viewNode.AvatarCell.onClick(() => {
      const { roleId = 0, value = 0 } = this._data ?? {};
      if (roleId !== 0) lookAtRanked(roleId, value);
    });
  }

  override SetData(place = nobody()): void {
    super.SetData(place);
    const { Name, Score, AvatarCell, Cap } = this.viewNode;
    UH.SetText(Name, place.name);
    UH.SetText(Score, Format(Language.PeakArena.PointShow, place.value));
    AvatarCell.SetData({ headPicId: place.headPicId, avatarUrl: place.headChar });
    Cap.SetData(place.cap);
    this.showModel(place.roleId);
  }

  private showModel(roleId: number): void {
    // A refresh with the same role keeps the model and sends no second request; shownId starts as
    // undefined, so even role id 0 gets past this the first time.
    if (roleId === this.shownId) return;
    this.stopWaiting();
    this.shownId = roleId;
    if (DataHelper.IsRobot(roleId)) {
      this.dress();
      return;
    }
    // Set before sending, so that an answer handed over at once clears it instead of being
    // overwritten by it.
    this.awaitedId = roleId;
    OtherRoleCtrl.Inst().SendWatchRoleInfo(roleId, this.onAnswer);
  }

  /**
   * An arrow function in a field keeps `this` and stays one and the same reference, which the
   * request and its cancellation both pass.
   */
  private readonly onAnswer = ({ appearance }: PB_SCGetOtherRoleRet): void => {
    this.awaitedId = undefined;
    this.dress(appearance);
  };

  private dress(appearance?: PB_SCGetOtherRoleRet['appearance']): void {
    const look = GetAppearanceRes(CommonStruct.AppearanceParam(appearance));
    this.viewNode.ModelShow.setPath(ResPath.ActorRole(playerActor), look);
  }

  private stopWaiting(): void {
    if (this.awaitedId !== undefined) OtherRoleCtrl.Inst().CancelWatchRoleInfo(this.awaitedId, this.onAnswer);
    this.awaitedId = undefined;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Without this an answer that comes late would still dress the model of a destroyed cell.
    this.stopWaiting();
  }
}
