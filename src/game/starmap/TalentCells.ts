/*
 * Draws the talent tree: the heads of the routes and, below them, groups of talents taken one from
 * each place of the way. A group hands its rows to a list, and each cell finds its look by the
 * row's route and its state through GetNodeState. A tap only writes the selection into
 * StarMapSuperData and asks nothing of the server. The switch for names is shared by the whole
 * module and read while a cell is drawn, so a change shows once the cells get their data again.
 */
import { Language } from '#config/Language';
import type { StarMapNewSuperstarRow } from '#config/tables/collections';
import { COLORS } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import type { PageController } from '#platform/ui/PageController';
import type { UIImage } from '#platform/ui/UIImage';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { canRiseEffect } from './NomalPointStar';
import { StarMapSuperData } from './StarMapSuperData';
import {
  GetNodeState,
  isSkillNode,
  type RouteLook,
  StarMapNodeState,
  StarMapSuperNewCfg,
  type TalentGroup,
} from './talentTree';

const uiPackage = 'StarMapSuperNew';

/** After a skill, which is drawn larger, the way to the next talent is shorter. */
const skillEvery = 5;
const lineHeight = { usual: 90, afterSkill: 75 };

/** Whether all talents show their names; skills always do. */
export const talentNames = { areShown: false };

/** Shows the plate and the picture of a talent. */
export function showTalent(
  plate: UILoader,
  icon: UILoader,
  row: StarMapNewSuperstarRow,
  look: RouteLook,
): void {
  // A skill takes only its plate from the route and has an icon of its own; the other talents of a
  // route share both pictures.
  if (isSkillNode(row)) {
    UH.SpriteName(plate, uiPackage, look.NodeBGMax);
    UH.SetIcon(icon, row.star_skill_icon, ICON_TYPE.SKILL);
  } else {
    UH.SpriteName(plate, uiPackage, look.NodeBG);
    UH.SpriteName(icon, uiPackage, look.AttrIcon);
  }
}

export class StarMapSuperTabItem extends BaseItem<RouteLook> {
  override viewNode = { icon: child<UILoader>(), title: child<UIText>() };

  override SetData({ tabImg, route }: RouteLook): void {
    UH.SpriteName(this.viewNode.icon, uiPackage, tabImg);
    UH.SetText(this.viewNode.title, Language.StarMapSuperNew.tabTitles[route]);
  }
}

/** The heads of the routes. */
export class StarMapSuperTopItem extends BaseItem {
  override viewNode = { BeginStarText: child<UIText>(), TabList: child<UIList>() };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.TabList.SetData(StarMapSuperNewCfg);
  }
}

/** A talent: hidden, ready to be activated, or active. */
export class StarMapSuperNewNodeItem extends BaseItemGB<StarMapNewSuperstarRow> {
  override viewNode = {
    StarBG: child<UILoader>(),
    StarIcon: child<UILoader>(),
    Level: child<UIText>(),
    Num: child<UIText>(),
    GrayLine: child<UIObject>(),
    ShowLine: child<UIImage>(),
    SelImg: child<UIObject>(),
    Eff: child<UIEffectShow>(),
  };

  override SetData(row: StarMapNewSuperstarRow): void {
    super.SetData(row);
    const look = StarMapSuperNewCfg[row.route];
    // A route without a look leaves the drawing as it was, though the row is already stored and
    // GetData returns it.
    if (look === undefined) return;
    const { StarBG, StarIcon, GrayLine, ShowLine, SelImg, Eff } = this.viewNode;
    // Goes by the id alone: talents 5, 10 and 15 get a line of 75, talent 4 one of 90. The plate
    // is chosen by isSkillNode instead, so the table has to keep skills at every fifth id.
    const height = row.star_id % skillEvery === 0 ? lineHeight.afterSkill : lineHeight.usual;
    GrayLine.height = height;
    ShowLine.height = height;
    SelImg.visible = false;
    showTalent(StarBG, StarIcon, row, look);
    const state = GetNodeState(row);
    // The state serves directly as the page number, so the values of StarMapNodeState must follow
    // the order of the controller's pages.
    (this.getController('stateCtrl') as PageController).selectedIndex = state;
    StarBG.greyed = state !== StarMapNodeState.Show;
    StarIcon.greyed = state !== StarMapNodeState.Show;
    if (state !== StarMapNodeState.Hide) this.showTexts(row, look);
    // The same cell is drawn again when its data changes, so the effect has to be stopped
    // explicitly once the talent is no longer ready.
    if (state === StarMapNodeState.CanActive) Eff.PlayEff(canRiseEffect);
    else Eff.StopEff(canRiseEffect);
  }

  private showTexts(row: StarMapNewSuperstarRow, { color, FontColor }: RouteLook): void {
    const { Level, Num, ShowLine } = this.viewNode;
    const multiplier = StarMapSuperData.Inst().GetRouteConsume(row.route);
    UH.SetText(Level, isSkillNode(row) || talentNames.areShown ? row.star_name : '');
    // A multiplier of 1 is left blank, while 3 is shown as "x3".
    UH.SetText(Num, multiplier === 1 ? '' : `x${multiplier}`, COLORS[FontColor]);
    // The colour is kept as bare hexadecimal digits: "ff8000" becomes 16744448. A leading # would
    // give NaN.
    ShowLine.color = Number.parseInt(color, 16);
  }
}

/** The talents of all routes at one place of the way. */
export class StarMapSuperGroupItem extends BaseItem<TalentGroup> {
  override viewNode = { NodeList: child<UIList>() };

  override SetData(group: TalentGroup): void {
    super.SetData(group);
    this.viewNode.NodeList.SetData(group.list, (cell: StarMapSuperNewNodeItem) => this.OnClickNode(cell));
  }

  /** A second tap on the same talent lets it go. */
  private OnClickNode(cell: StarMapSuperNewNodeItem): void {
    const { selNodeInfo } = StarMapSuperData.Inst();
    const node = cell.GetData();
    // Rows are compared by identity, so the selection must hold the very object from the list, not
    // a copy.
    if (selNodeInfo.star_node === node) selNodeInfo.star_node = undefined;
    else {
      selNodeInfo.star_node = node;
      // Letting a talent go leaves the old position behind, so pos means something only while
      // star_node is set.
      selNodeInfo.pos = cell.localToRoot();
    }
  }
}
