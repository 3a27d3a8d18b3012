/*
 * Runs a window one layer below the top that reacts to data instead of clicks. `InitData`
 * subscribes to three sources: floating text results and marquee flushes each call `Init` on their
 * component, and changes of role capability go to `FlushRoleCapShow`. That method compares the new
 * numbers with the last ones, kept in the two role fields, and hands a gain to the capability
 * display.
 */
import { BoxData } from '#game/main/box/BoxData';
import { RoleData } from '#game/role/RoleData';
import { BaseView } from '../BaseView';
import { child } from '../nodes';
import { FloatingText } from '../popups/FloatingText';
import { FloatingTextDate } from '../popups/FloatingTextDate';
import { FloatingTextFadeItem } from '../popups/FloatingTextFadeItem';
import { TopLayerViewMarquee, TopLayerViewMarqueeItem } from '../popups/TopLayerViewMarquee';
import { ViewLayer } from '../ViewLayer';
import { registView } from '../ViewRegistry';
import { GMCmdItem } from './GMCmdItem';
import { GMItem } from './GMItem';
import { GMParamItem } from './GMParamItem';
import { TopLayerViewCapShowItem } from './TopLayerViewCapShowItem';

/** Stays above every ordinary window and shows what comes and goes: floating texts, announcements, gained capability. */
@registView
export class TopLayerView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TopLayer',
    ViewName: 'TopLayerView',
    LayerType: ViewLayer.Top - 1,
  };
  protected override viewNode = {
    FloatingText: child<FloatingText>(),
    CapShow: child<TopLayerViewCapShowItem>(),
    MarqueeText: child<TopLayerViewMarquee>(),
  };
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
  /** What was seen last; 0 before the first role message. */
  private role_cap = 0;
  private role_level = 0;

  override InitData(): void {
    const queues = FloatingTextDate.Inst();
    this.AddSmartDataCare(queues.resultData, () => this.viewNode.FloatingText.Init(), 'val');
    this.AddSmartDataCare(queues.marqueeData, () => this.viewNode.MarqueeText.Init(), 'flush');
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.FlushRoleCapShow(), 'roleCap');
  }

  /** New equipment and a new level have celebrations of their own. */
  private FlushRoleCapShow(): void {
    const cur = RoleData.Inst().GetCapability();
    const level = RoleData.Inst().GetRoleLevel();
    const pre = this.role_cap;
    // A gain shows only over a known earlier value and at an unchanged level: 100 to 150 shows,
    // while 0 to 150 or a fall to 90 does not.
    const isShown = !BoxData.Inst().ShowEquipEff && pre > 0 && cur > pre && level === this.role_level;
    // Stored even when nothing shows, so a gain that was passed over is not added to the next one:
    // after a level-up from 150 to 200, a later 210 shows as 200 to 210.
    this.role_cap = cur;
    this.role_level = level;
    if (isShown) this.viewNode.CapShow.SetData({ cur, pre });
  }
}
