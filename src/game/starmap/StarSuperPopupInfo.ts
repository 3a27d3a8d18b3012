import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { StarMapNewSuperstarRow } from '#config/tables/collections';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { storeText } from '#framework/helpers/storage';
import { hooks } from '#framework/hooks';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { heldText } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce, isUnanswered } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { STAR_MAP_REQ_TYPE } from './STAR_MAP_REQ_TYPE';
import { StarMapCtrl } from './StarMapCtrl';
import { StarMapSuperData } from './StarMapSuperData';
import type { Place } from './starDrawing';
import { showTalent } from './TalentCells';
import {
  GetGroupItemDatas,
  GetNodeState,
  isNodeAffordable,
  isSkillNode,
  nodeCost,
  StarMapNodeState,
  StarMapSuperNewCfg,
  talentRequest,
} from './talentTree';

/** Where the talents' list was left, by role. */
export const jumpKey = (): string => `starMapSuperJumpIndex${hooks.roleId()}`;
/** From a talent's star to the list's row that is brought into view after its activation. */
const rowsAhead = 3;

/** Below the talent, above it, or above it without the price. */
enum PosState {
  Below = 0,
  Above = 1,
  AboveActive = 2,
}
const left = 31;
const tops: Record<PosState, number> = {
  [PosState.Below]: 100,
  [PosState.Above]: -350,
  [PosState.AboveActive]: -280,
};
/** The last route lies at the edge: there the popup stands further left and its arrow further right. */
const lastRoute = 3;
const edgeShift = 80;

/** Activates the next talent of a route; tells whether the server was asked. */
export function activateTalent(node: StarMapNewSuperstarRow): boolean {
  if (!isNodeAffordable(node)) {
    PublicPopupCtrl.Inst().ItemNotEnoughNotice(nodeCost(node).item_id);
    return false;
  }
  const { route, star_id } = node;
  const data = StarMapSuperData.Inst();
  const before = data.GetRouteLevel(route);
  return askOnce(
    talentRequest,
    data.starInfo,
    () => data.GetRouteLevel(route) > before,
    () => StarMapCtrl.Inst().SendCSStarMapReq(STAR_MAP_REQ_TYPE.NEW_BIG_UP, { param1: route }),
    (isDone) => {
      if (!isDone) return;
      AudioManager.Inst()?.Play(AudioTag.JiHuo);
      storeText(jumpKey(), String(Math.min(star_id + rowsAhead, GetGroupItemDatas().length - 1)));
    },
  );
}

/** Tells about a talent next to it, and activates it. */
export class StarSuperPopupInfo extends BaseItem<StarMapNewSuperstarRow> {
  override viewNode = {
    SkillBG: child<UILoader>(),
    SkillIcon: child<UILoader>(),
    SkillDesc: child<UIText>(),
    SkillName: child<UIText>(),
    StarName: child<UIText>(),
    Close: child<UIObject>(),
    ActiveBtn: child<UIObject>(),
    ItemIcon: child<UILoader>(),
    ItemNum: child<UIText>(),
    JianTou1: child<UIObject>(),
    JianTou2: child<UIObject>(),
    JianTou3: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Close.onClick(this.letGo, this);
    this.viewNode.ActiveBtn.onClick(() => {
      // The player can tap again once the talent before is there.
      if (isUnanswered(talentRequest)) return;
      this.letGo();
      activateTalent(this.GetData());
    });
  }

  private letGo(): void {
    StarMapSuperData.Inst().selNodeInfo.star_node = undefined;
  }

  override SetData(node: StarMapNewSuperstarRow): void {
    super.SetData(node);
    const { SkillBG, SkillIcon, SkillDesc, SkillName, StarName, ItemIcon, ItemNum } = this.viewNode;
    const state = GetNodeState(node);
    const look = StarMapSuperNewCfg[node.route];
    const [attr] = node.jihuo_att;
    this.getController('NodeState')!.selectedIndex = state;
    UH.SetText(SkillName, '');
    UH.SetText(StarName, node.star_name);
    if (look !== undefined) showTalent(SkillBG, SkillIcon, node, look);
    if (isSkillNode(node)) UH.SetText(SkillDesc, node.star_txt);
    else if (attr !== undefined) {
      UH.SetText(SkillDesc, `${AttrListName[attr.type]}  +${AttrHelper.Percent(attr.type, attr.add)}`);
    }
    if (state !== StarMapNodeState.CanActive) return;
    const cost = nodeCost(node);
    UH.SetIcon(ItemIcon, Item.GetIconId(cost.item_id), ICON_TYPE.ITEM);
    UH.SetText(ItemNum, heldText(cost));
  }

  /** Stands by the talent at a place in the parent's coordinates. */
  PlaceBy({ x, y }: Place): void {
    const { JianTou1, JianTou2, JianTou3 } = this.viewNode;
    const node = this.GetData();
    const isActive = GetNodeState(node) === StarMapNodeState.Show;
    let state = y < 1000 ? PosState.Below : PosState.Above;
    if (y > 900 && isActive) state = PosState.AboveActive;
    this.getController('PosState')!.selectedIndex = state;
    const shift = node.route === lastRoute ? edgeShift : 0;
    this.setPosition(x + left - shift, y + tops[state]);
    for (const arrow of [JianTou1, JianTou2, JianTou3]) arrow.x = shift;
  }
}
