/*
 * Two badges for a core, one with picture, level and red dot, the other with its name. The shared
 * base stores the mark, makes the badge clickable and hands the core to show, which each badge
 * fills in its own way. The picture badge also listens to core and bag data from construction
 * until it is destroyed.
 */
import { Language } from '#config/Language';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { BagData } from '#game/bag/BagData';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { type CoreCrisisType, CoreSpCfg } from '#game/cores/CoreCrisisType';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { CoreMark } from '#ui/frames/CommonBoardCC';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import type { RedPoint } from './RedPoint';

/** A tap on a core's badge leads to the window that raises the core. */
abstract class CoreBadge extends BaseItem<CoreMark> {
  override viewNode = { ClickArea: child<UIObject>() };

  override SetData(data: CoreMark | undefined): void {
    // Without a mark the badge stays as it was, and no click is attached.
    if (data === undefined) return;
    // Stored before show runs, because FlushData takes the core from _data.
    super.SetData(data);
    this.viewNode.ClickArea.onClick(this.OnClickCC, this);
    this.show(data.core_mark);
  }

  OnClickCC(): void {
    ViewManager.Inst().OpenView('CoreCrisisView', { mark_type: this._data?.core_mark });
  }

  protected abstract show(core: CoreCrisisType): void;
}

/**
 * A core's picture with its level, and a red dot when the bag has what the next level takes. It follows the core and
 * the bag.
 */
export class CoreCrisisBgShow extends CoreBadge {
  override viewNode = {
    heart_show: child<UILoader>(),
    heart_level: child<UILoader>(),
    ClickArea: child<UIObject>(),
    RedPoint: child<RedPoint>(),
  };
  private readonly handleCollector = HandleCollector.Create();

  override onConstruct(): void {
    super.onConstruct();
    const flush = () => this.FlushData();
    this.handleCollector.Add(SMDHandle.Create(CoreCrisisData.Inst().flush_info, flush, 'need_flush'));
    this.handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, flush, 'OtherChange'));
  }

  FlushData(): void {
    // The handles exist from construction on, so a change may arrive before the first mark.
    if (this._data === undefined) return;
    const { level, need_item, need_num } = CoreCrisisData.Inst().GetCCparam(this._data.core_mark);
    UH.SpriteName(this.viewNode.heart_level, 'CommonFont', `pet_lv_${level}`);
    // A need of 0 must not light the dot: without the first test, 0 owned >= 0 needed would be
    // true. With a need of 5, owning 4 leaves it dark and 5 lights it.
    const isEnough = need_num !== 0 && BagData.Inst().getItemNum(need_item) >= need_num;
    this.viewNode.RedPoint.SetNum(isEnough);
  }

  protected override show(core: CoreCrisisType): void {
    UH.SpriteName(this.viewNode.heart_show, 'CommonAtlas', CoreSpCfg[core]);
    this.FlushData();
  }

  override onDestroy(): void {
    super.onDestroy();
    // Gives up both subscriptions, whose callbacks would otherwise go on reaching this badge.
    HandleCollector.Destory(this.handleCollector);
  }
}

export class CoreCrisisNameShow extends CoreBadge {
  override viewNode = { cc_name: child<UIText>(), ClickArea: child<UIObject>() };

  protected override show(core: CoreCrisisType): void {
    UH.SetText(this.viewNode.cc_name, Language.CoreCrisis.CoreName[core]);
  }
}
