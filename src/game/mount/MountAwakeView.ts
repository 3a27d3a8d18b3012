/*
 * Shows one mount of the list with its grade, the change of its attributes and the cost of the
 * next grade. Opening the window or clicking a row sets the id on show, and everything below the
 * list is drawn from the detail looked up for that id. A press on the button checks the cost,
 * sends the request and celebrates once it is done. Changes of the mount data redraw the list and
 * the details.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { heldText } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import { tellLack } from '#game/bag/lacks';
import { CommGetData, CommGetType } from '#game/dialogs/CommGetData';
import { CommonGetView2 } from '#game/dialogs/CommonGetView2';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { askStep } from './askStep';
import { MOUNR_REQ_TYPE } from './MOUNR_REQ_TYPE';
import { MountData, noMount } from './MountData';
import { MountShowCell } from './MountShowCell';
import { GetMainMountList, GetMountDetail, GetMountGradeChange, gains, type MountDetail } from './mountList';

const awakeEffect = '4164015';

/** Raises mounts to higher grades, for copies of their own items. */
@registView
export class MountAwakeView extends BaseView<{ link_id: number }> {
  protected override viewRegcfg = {
    UIPackName: 'MountExtra',
    ViewName: 'MountAwake',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'MountShowCell', ExtendsClass: MountShowCell }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    MountList: child<UIList>(),
    Model: child<UIModelShow>(),
    UIEffectShow: child<UIEffectShow>(),
    TxtName: child<UIText>(),
    TxtGrade: child<UIText>(),
    AttrList: child<UIList>(),
    GpAwake: child<UIObject>(),
    CostCell: child<ItemCell>(),
    TxtCost: child<UIText>(),
    BtnAwake: child<CommonButtonBuy>(),
    ImgMax: child<UIObject>(),
  };
  /**
   * An id rather than a row index, so that the choice survives a list that is built anew.
   */
  private showing_id = noMount;

  override InitData({ link_id }: { link_id: number }): void {
    const { Board, MountList, BtnAwake } = this.viewNode;
    // Set before the flush at the end, which looks up both the selected row and the details by it.
    this.showing_id = link_id;
    Board.SetData(new BoardData(this, Language.Mount.Title[0]));
    BtnAwake.onClick(this.onAwake, this);
    const index = GetMainMountList().findIndex(({ id }) => id === link_id);
    // The handler reads the id from the clicked cell's data, so it doesn't depend on the row's
    // position.
    MountList.SetData(GetMainMountList(), (cell: MountShowCell) => this.ClickMount(cell.GetData().id), index);
    MountList.scrollToView(index);
    this.AddSmartDataCare(MountData.Inst().flush_info, () => this.flush(), 'needflush');
    this.flush();
  }

  ClickMount(id: number): void {
    this.showing_id = id;
    this.flushInfo();
  }

  private flush(): void {
    const { MountList } = this.viewNode;
    const rows = GetMainMountList();
    MountList.SetData(rows);
    // The row is found again by id, since the mount may stand elsewhere in the new list; an id
    // that isn't in it gives -1.
    MountList.selectedIndex = rows.findIndex(({ id }) => id === this.showing_id);
    this.flushInfo();
  }

  private flushInfo(): void {
    const { Model, TxtName, TxtGrade, AttrList, GpAwake, CostCell, TxtCost, BtnAwake, ImgMax } =
      this.viewNode;
    const detail = GetMountDetail(this.showing_id);
    // Without a detail the nodes keep what they showed before.
    if (detail === undefined) return;
    const { cur_g_cfg, next_g_cfg, gradeCost, grade, awake_red } = detail;
    Model.setPath(ResPath.Ride(cur_g_cfg.mount_res));
    UH.SetText(TxtName, cur_g_cfg.name);
    UH.SetText(TxtGrade, DataHelper.GetDaXie(grade) + Language.Mount.GradeTitle);
    AttrList.SetData(GetMountGradeChange(detail));
    // The group for awakening and the mark for the highest grade exclude each other: no row for a
    // next grade means that the top is reached.
    GpAwake.visible = next_g_cfg !== undefined;
    ImgMax.visible = next_g_cfg === undefined;
    CostCell.SetData(Item.Create({ item_id: gradeCost.item_id }));
    UH.SetText(TxtCost, heldText(gradeCost));
    BtnAwake.ShowRedPoint(awake_red);
  }

  private onAwake(): void {
    const detail = GetMountDetail(this.showing_id);
    if (detail === undefined) return;
    const { gradeCost } = detail;
    // Holding exactly the cost is enough: with a cost of 10, a count of 9 is refused and 10 goes
    // on.
    if (Item.GetNum(gradeCost.item_id) < gradeCost.num) {
      tellLack(gradeCost.item_id, Language.Mount.LackItem);
      return;
    }
    askStep(MOUNR_REQ_TYPE.GRADE_UP, detail, (isDone) => {
      // The window may have been closed before the answer came, and celebrating needs its nodes.
      // The detail handed on is the one read before the request.
      if (isDone && this.view !== null) this.celebrate(detail);
    });
  }

  private celebrate(before: MountDetail): void {
    const { name, color, mount_res, up_id } = before.cur_g_cfg;
    // The gains are worked out from the detail before the step and serve both the attribute
    // message and the window that opens last.
    const attrs = gains(GetMountGradeChange(before));
    this.viewNode.UIEffectShow.PlayEff(awakeEffect);
    AudioManager.Inst()?.Play(AudioTag.JiHuo);
    tellAttrs(attrs, true);
    const gain = new CommGetData(name, attrs, color, mount_res, CommGetType.Ride, 1, up_id, undefined, false);
    ViewManager.Inst().OpenView(CommonGetView2, gain);
  }
}
