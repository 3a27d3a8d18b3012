/*
 * Shows one foreign ship with its owner, grade and possible loot, and sends the request to
 * intercept it. The message with both ship and owner is the topic of the view: show fills the
 * nodes from it, and the button reads it again when tapped. The line with the remaining
 * interceptions is a function of its own, because the list of targets shows it as well.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCEscortInterceptData } from '#proto';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { TopicView } from '#ui/TopicView';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { EscortCtrl } from './EscortCtrl';
import { EscortData } from './EscortData';
import { showBadge, showShip, showShipName } from './shipGrades';

/** How many interceptions are left today. */
export function showInterceptionsLeft(field: UIText): void {
  // Both numbers are read at the moment of the call, so a view that stays open has to call this
  // again when the role data changes.
  const data = EscortData.Inst();
  UH.SetText(field, Format(Language.Escort.ShengYu2, data.interceptionsLeft, data.GetInterceptTime()));
}

/** Somebody's ship, and the fight for its cargo. */
@registView
export class EscortIntercept extends TopicView<PB_SCEscortInterceptData> {
  protected override viewRegcfg = {
    UIPackName: 'EscortIntercept,Escort',
    ViewName: 'EscortIntercept',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Count: child<UIText>(),
    List: child<UIList>(),
    CapItem: child<MainCapItem>(),
    Icon: child<UILoader>(),
    NameIcon: child<UILoader>(),
    RoleName: child<UIText>(),
    BoatName: child<UIText>(),
    BtnIntercept: child<UIButton>(),
    Level: child<UIText>(),
  };

  override InitData(target: PB_SCEscortInterceptData): void {
    super.InitData(target);
    this.viewNode.BtnIntercept.onClick(this.OnClickIntercept, this);
  }

  protected show({ roleInfo, ship }: PB_SCEscortInterceptData): void {
    const nodes = this.viewNode;
    // Both parts of the message are optional. Without a ship the grade falls back to 0, and
    // without a role the level and the cap are shown as 0.
    const grade = ship?.ship ?? 0;
    nodes.Board.SetData(new BoardData(this, Language.Escort.Title3));
    UH.SetText(nodes.RoleName, DataHelper.BytesToString(roleInfo?.name));
    UH.SetText(nodes.Level, `Lv.${roleInfo?.level ?? 0}`);
    showShipName(nodes.BoatName, grade);
    nodes.CapItem.SetData(Number(roleInfo?.cap ?? 0));
    showShip(nodes.Icon, grade);
    showBadge(nodes.NameIcon, grade);
    // A grade that has no entry in the boat data gives an empty list.
    nodes.List.SetData(
      Item.DefaultCreateListItem(EscortData.Inst().GetBoatData(grade)?.intercept_reward ?? []),
    );
    showInterceptionsLeft(nodes.Count);
  }

  private OnClickIntercept(): void {
    const { ship } = this.topic;
    if (!ship) return;
    // A ship that counts as plundered gets a message in place of a request, and the view stays
    // open.
    if (EscortData.Inst().isPlundered(ship)) {
      PublicPopupCtrl.Inst().Center(Language.Escort.InterTip);
      return;
    }
    // The view closes only if the send call reports success; otherwise it stays, and the player
    // can tap again.
    if (EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.INTERCEPT, ship.shipKey)) this.closeView();
  }
}
