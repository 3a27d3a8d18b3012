/*
 * Offers the head pictures from the config in a list and asks the server to wear the selected one.
 * The list and the click handler share one array, so the selected index leads straight to the
 * config row. Success is judged by the role's data, and the same message is used whether the
 * picture was just set or already worn.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { RoleCtrl } from '../RoleCtrl';
import { RoleData } from '../RoleData';

class HeadItem extends BaseItemGB<{ seq: number }> {
  override viewNode = { Avatar: child<AvatarCell>() };

  override SetData(head: { seq: number }): void {
    super.SetData(head);
    this.viewNode.Avatar.SetData({ headPicId: head.seq });
  }
}

/** The player chooses one of the game's own head pictures. */
@registView
export class RoleHeadSelectView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'RoleHeadSelect',
    ViewName: 'RoleHeadSelectView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'HeadItem', ExtendsClass: HeadItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    HeadList: child<UIList>(),
    BtnChange: child<UIButton>(),
  };
  /**
   * Must keep its order while the view is open, because OnClickChange looks up the list's index in
   * it. Without the config it is empty.
   */
  private readonly heads = Object.values(Cfg.CfgTouXiangData?.touxiang ?? {});

  override InitData(): void {
    const { Board, HeadList, BtnChange } = this.viewNode;
    Board.SetData(new BoardData(this));
    HeadList.SetData(this.heads);
    // Selects the first picture so that the button has something to work with before any tap.
    HeadList.selectedIndex = 0;
    BtnChange.onClick(this.OnClickChange, this);
  }

  private OnClickChange(): void {
    const head = this.heads[this.viewNode.HeadList.selectedIndex];
    // Covers an empty list and an index outside it, such as -1.
    if (head === undefined) return;
    const role = RoleData.Inst();
    const isWorn = () => role.GetRoleHeadPic() === head.seq;
    const ask = () => RoleCtrl.Inst().SendRoleHeadSet(head.seq);
    const tell = (isTrue: boolean) => {
      if (isTrue) PublicPopupCtrl.Inst().Center(Language.RoleSetting.ChangeHeadSucc);
    };
    // Wearing the picture already, the player gets the success message at once and nothing is
    // sent.
    if (isWorn()) tell(true);
    else askOnce(`wear head ${head.seq}`, role.ResultData, isWorn, ask, tell);
  }
}
