/*
 * Turns changes of shared data into things on show. InitData ties the popup queues and the role's
 * data to the parts of the window, and from then on a change of a watched key calls the part that
 * draws it. Capability takes one step more: it is compared with what was seen last, and only a
 * rise that nothing else celebrates gets through.
 */
import { BoxData } from '#game/box/BoxData';
import { GMCmdItem } from '#game/gm/GMCmdItem';
import { GMItem } from '#game/gm/GMItem';
import { GMParamItem } from '#game/gm/GMParamItem';
import { CapabilityWatch } from '#game/role/CapabilityWatch';
import { RoleData } from '#game/role/RoleData';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { FloatingText } from '#ui/popups/FloatingText';
import { FloatingTextDate } from '#ui/popups/FloatingTextDate';
import { FloatingTextFadeItem } from '#ui/popups/FloatingTextFadeItem';
import { TopLayerViewMarquee, TopLayerViewMarqueeItem } from '#ui/popups/TopLayerViewMarquee';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TopLayerViewCapShowItem } from './TopLayerViewCapShowItem';

/** Stays above every ordinary window and shows what comes and goes: floating texts, announcements, gained capability. */
@registView
export class TopLayerView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TopLayer',
    isVital: true,
    ViewName: 'TopLayerView',
    LayerType: ViewLayer.Top - 1,
  };
  protected override viewNode = {
    FloatingText: child<FloatingText>(),
    CapShow: child<TopLayerViewCapShowItem>(),
    MarqueeText: child<TopLayerViewMarquee>(),
  };
  /**
   * Ties component names to the classes that drive them. The parts in viewNode depend on it, since
   * Init, EndGains and SetData are methods of these classes and not of a plain component.
   */
  protected override extendsCfg = [
    { ResName: 'FloatingTextFadeItem', ExtendsClass: FloatingTextFadeItem },
    { ResName: 'FloatingText', ExtendsClass: FloatingText },
    { ResName: 'GMCmdItem', ExtendsClass: GMCmdItem },
    { ResName: 'GMItem', ExtendsClass: GMItem },
    { ResName: 'GMParamItem', ExtendsClass: GMParamItem },
    { ResName: 'CapShowItem', ExtendsClass: TopLayerViewCapShowItem },
    { ResName: 'MarqueeText', ExtendsClass: TopLayerViewMarquee },
    { ResName: 'MarqueeTextItem', ExtendsClass: TopLayerViewMarqueeItem },
  ];
  private readonly power = new CapabilityWatch();
  /** What was seen last; 0 before the first role message. */
  private role_level = 0;

  override InitData(): void {
    const queues = FloatingTextDate.Inst();
    this.AddSmartDataCare(queues.resultData, () => this.viewNode.FloatingText.Init(), 'val');
    this.AddSmartDataCare(queues.resultData, () => this.viewNode.FloatingText.EndGains(), 'gainsEnd');
    this.AddSmartDataCare(queues.marqueeData, () => this.viewNode.MarqueeText.Init(), 'flush');
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.FlushRoleCapShow(), 'roleCap');
  }

  /** New equipment and a new level have celebrations of their own. */
  private FlushRoleCapShow(): void {
    const { cur, pre } = this.power.look();
    const level = RoleData.Inst().GetRoleLevel();
    // A pre of 0 means that there is nothing to compare with yet. From 5000 to 5600 at an
    // unchanged level is shown; the same rise together with a step from level 6 to 7 is not.
    const isShown = !BoxData.Inst().ShowEquipEff && pre > 0 && cur > pre && level === this.role_level;
    // Kept up to date even when nothing is shown. Otherwise a single new level would hold back the
    // later rises as well.
    this.role_level = level;
    if (isShown) this.viewNode.CapShow.SetData({ cur, pre });
  }
}
