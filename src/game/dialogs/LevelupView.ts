import { Cfg } from '#config/tables/index';
import type { FunOpenRow } from '#config/tables/role';
import { Common } from '#config/texts/shared';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { RoleData } from '#game/role/RoleData';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { startCloseTimer } from './closeTimer';

/** A function that the player is about to unlock. */
class LevelupFunctionItem extends BaseItem<FunOpenRow> {
  override viewNode = { Name: child<UIText>(), Icon: child<UILoader>() };

  override SetData(row: FunOpenRow): void {
    super.SetData(row);
    UH.SetText(this.viewNode.Name, row.name);
    UH.SetIcon(this.viewNode.Icon, row.client_icon, ICON_TYPE.FunOpen);
  }
}

/** Where the level stands: alone, or with the functions below it. */
const topGroupY = { alone: 302, withFunctions: 181 };

/** Celebrates a new level of the role and tells what the next ones unlock. */
@registView
export class LevelupView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'LevelUp',
    ViewName: 'LevelupView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'FunctionItem', ExtendsClass: LevelupFunctionItem }];
  protected override viewNode = {
    Level1: child<UIText>(),
    Level2: child<UIText>(),
    OpenLevel: child<UIText>(),
    CloseTimer: child<TimeMeter>(),
    List: child<UIList>(),
    TopGroup: child<UIObject>(),
    DownGroup: child<UIObject>(),
  };

  override InitData(): void {
    startCloseTimer(this.viewNode.CloseTimer, () => this.closeView());
  }

  /** The next level takes the place of the one on show. */
  override TakeMore(): void {
    if (!ViewManager.Inst().IsOpened(LevelupView)) return;
    this.InitData();
    this.OpenCallBack();
  }

  override OpenCallBack(): void {
    const { Level1, Level2, OpenLevel, List, TopGroup, DownGroup } = this.viewNode;
    const level = RoleData.Inst().GetRoleLevel();
    UH.SetText(Level1, Format(Common.LevelShow, level - 1));
    UH.SetText(Level2, Format(Common.LevelShow, level));
    const rows = Cfg.CfgFunOpen?.funopen ?? [];
    const next = rows.filter(({ level_min, level_max }) => level_min <= level && level_max >= level);
    const [first] = next;
    TopGroup.y = first === undefined ? topGroupY.alone : topGroupY.withFunctions;
    DownGroup.visible = first !== undefined;
    UH.SetText(OpenLevel, first && Format(Common.OpenLevel, first.level_open));
    List.SetData(next);
  }
}
