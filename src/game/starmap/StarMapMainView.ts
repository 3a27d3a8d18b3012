/*
 * Runs the star map's main window: tabs for type and grade, the constellation on show, its
 * attributes and the buttons that raise points. The fields type and grade, both counted from 0,
 * say what is on show; tab clicks change them, and the flush methods redraw from them. No level is
 * changed here: a raise goes out through raiseStars, and the growth of StarMapData's counter leads
 * back to flush.
 */
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { StarMapBtnFes } from '#game/activity/festival/FestivalButton';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { CoreCrisisBgShow, CoreCrisisNameShow } from '#game/widgets/CoreCrisisBadges';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { openHelp } from '#ui/frames/openHelp';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { NomalPointStar } from './NomalPointStar';
import { isLacking, raiseStars } from './raiseStars';
import { StarTwiceAttr } from './StarAttrRow';
import { StarLineCell } from './StarLineCell';
import { StarMapData } from './StarMapData';
import { StarMapLineMapFix } from './StarMapLineMapFix';
import { StarMapOneKeyView } from './StarMapOneKeyView';
import { StarMapShowFix } from './StarMapShowFix';
import { StarMapSuperNew } from './StarMapSuperNew';
import { StarMapGradeBtn, StarMapTypeBtn } from './StarMapTabs';
import { StarMapOneKeyCheck } from './starOneKey';
import {
  GetIsMaxLevel,
  GetMapPointUpLevel,
  GetStarMapAttr,
  GetStarMapGradeList,
  GetStarMapPointUpParam,
  GetStarMapTagList,
  highestStarLevel,
  type StarMapGrade,
  type StarMapTag,
} from './starPoints';
import { GetSuperRemind } from './talentTree';

const helpText = 5;
const talentAnchor = 'StarMapMainBtnSuper';

/** The constellations, one at a time. */
@registView
export class StarMapMainView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'StarMap',
    ViewName: 'StarMapMainView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'map_show', ExtendsClass: StarMapShowFix },
    { ResName: 'LineMapFix', ExtendsClass: StarMapLineMapFix },
    { ResName: 'NP_Star', ExtendsClass: NomalPointStar },
    { ResName: 'line', ExtendsClass: StarLineCell },
    { ResName: 'sm_twice_attr', ExtendsClass: StarTwiceAttr },
    { ResName: 'TypeBtn', ExtendsClass: StarMapTypeBtn },
    { ResName: 'BtnTagGrade', ExtendsClass: StarMapGradeBtn },
    { PkgName: 'CommonWidgets', ResName: 'BtnFes', ExtendsClass: StarMapBtnFes },
  ];
  protected override viewNode = {
    BtnClose: child<UIObject>(),
    BtnTips: child<UIObject>(),
    BtnSuper: child<UIButton>(),
    MapShow: child<StarMapShowFix>(),
    taglist: child<UIList>(),
    attr_list: child<UIList>(),
    grade_list: child<UIList>(),
    EmptyAttr: child<UIObject>(),
    SuperStarRedPoint: child<RedPoint>(),
    cc_bgshow: child<CoreCrisisBgShow>(),
    cc_nameshow: child<CoreCrisisNameShow>(),
    OneKeyCheck: child<UIButton>(),
    BtnUp: child<UIButton>(),
  };
  private type = 0;
  private grade = 0;

  override InitData(): void {
    const nodes = this.viewNode;
    nodes.BtnClose.onClick(this.closeView, this);
    nodes.BtnTips.onClick(() => openHelp(helpText));
    nodes.BtnSuper.onClick(() => ViewManager.Inst().OpenView(StarMapSuperNew));
    nodes.OneKeyCheck.onClick(this.OnClickOneKeyCheck, this);
    nodes.BtnUp.onClick(this.OnClickUp, this);
    for (const badge of [nodes.cc_bgshow, nodes.cc_nameshow]) {
      badge.SetData({ core_mark: CoreCrisisType.StarMap });
    }
    // The window starts at the first type and grade, whatever was on show before; this has to come
    // before the first flush, which reads both.
    this.type = 0;
    this.grade = 0;
    nodes.taglist.SetData(GetStarMapTagList(), null);
    this.flush();
    nodes.taglist.SetData(null, (tab: StarMapTypeBtn) => this.ClickTag(tab.GetData()), -1);
    nodes.grade_list.SetData(null, (tab: StarMapGradeBtn) => this.ClickGrade(tab.GetData()), -1);
    // The two calls above pass -1 as their last argument, so the tabs of the current type and
    // grade are marked once more.
    this.select();
    // StarMapCtrl passes this same change on to StarMapData's counter, so the listener below also
    // brings a full flush.
    this.AddSmartDataCare(CoreCrisisData.Inst().flush_info, () => this.flushInfoPanel(), 'need_flush');
    this.AddSmartDataCare(StarMapData.Inst().flush_info, () => this.flush(), 'needflush');
    hooks.guideAnchor(talentAnchor, nodes.BtnSuper);
  }

  private flush(): void {
    // The lists are filled before select looks up places in them. The grades belong to the current
    // type, so a change of type needs this whole method and not just the panel.
    this.viewNode.taglist.SetData(GetStarMapTagList());
    this.viewNode.grade_list.SetData(GetStarMapGradeList(this.type));
    this.select();
    this.flushInfoPanel();
  }

  private select(): void {
    // The mark is a place in the list and not the type itself, so it is searched for; findIndex
    // gives -1 when the list does not hold it.
    this.viewNode.taglist.selectedIndex = GetStarMapTagList().findIndex(({ type }) => type === this.type);
    this.viewNode.grade_list.selectedIndex = GetStarMapGradeList(this.type).findIndex(
      ({ grade }) => grade === this.grade,
    );
  }

  private flushInfoPanel(): void {
    const { attr_list, EmptyAttr, MapShow, SuperStarRedPoint } = this.viewNode;
    const attrs = GetStarMapAttr(this.type, this.grade);
    attr_list.SetData(attrs);
    EmptyAttr.visible = attrs.length === 0;
    MapShow.TryShowMap(this.type, this.grade);
    // This dot speaks for the talent tree behind BtnSuper and does not depend on the type and
    // grade on show.
    SuperStarRedPoint.SetNum(GetSuperRemind());
  }

  /** Leads to the highest open constellation of the set. */
  private ClickTag({ type, mod }: StarMapTag): void {
    const { isOpen, reason } = hooks.isFunctionOpen(mod);
    if (isOpen) {
      this.type = type;
      // With grades 0, 1 and 2 unlocked, findLast gives 2. With none unlocked, grade falls back to
      // 0. This relies on the list being in rising order.
      this.grade = GetStarMapGradeList(type).findLast(({ unlock }) => unlock)?.grade ?? 0;
    } else PublicPopupCtrl.Inst().Center(reason);
    // Runs after a refusal too: type is unchanged then, and select puts the mark back on the tab
    // that is still on show.
    this.flush();
  }

  private ClickGrade({ grade, unlock }: StarMapGrade): void {
    if (unlock) this.grade = grade;
    else PublicPopupCtrl.Inst().Center(Language.StarMap.GradeLock);
    // After a refusal this returns the mark to the old grade. The lists need no refill, since a
    // grade click changes neither the type nor any level.
    this.select();
    this.flushInfoPanel();
  }

  private OnClickOneKeyCheck(): void {
    const { type, grade } = this;
    const { point_list, is_limit } = StarMapOneKeyCheck(type, grade);
    // The core is asked last, only when no point can be listed and a limit is the cause. If it
    // holds the star map back, the click ends here; otherwise the checks below go on.
    if (point_list.length === 0 && is_limit && isHeldByCore(CoreCrisisType.StarMap, highestStarLevel)) return;
    if (GetIsMaxLevel(type, grade)) PublicPopupCtrl.Inst().Center(Language.StarMap.MaxLevel);
    else ViewManager.Inst().OpenView(StarMapOneKeyView, { type: type + 1, grade: grade + 1 });
  }

  /** Raises the first point that may rise. */
  private OnClickUp(): void {
    const { type, grade } = this;
    const point = GetMapPointUpLevel(type, grade);
    // The cost is checked before the level, so a lack of items ends the click without the message
    // about the highest level. An undefined point has to be ruled out first, as its id is needed
    // for the cost.
    if (point === undefined || isLacking(GetStarMapPointUpParam(type, grade, point.id).cost_list)) return;
    if (point.level >= highestStarLevel) PublicPopupCtrl.Inst().Center(Language.StarMap.StarPointMax);
    else raiseStars(type, grade, [point.id]);
  }

  override CloseCallBack(): void {
    // The anchor must not outlive the button it points to.
    hooks.guideAnchor(talentAnchor, null);
    GuideCtrl.Inst().ForceStop();
  }
}
