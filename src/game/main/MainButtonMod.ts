import { Cfg } from '#config/tables/index';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { hooks } from '#framework/hooks';
import { Mod, type ModGroup } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { BagData } from '#game/bag/BagData';
import { UnlockHandle } from '#game/unlocks/UnlockHandle';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** What a button of the hub leads to. */
export interface ModButton {
  ModKey: number;
  /** Whose red dots it shows; those of its key when absent. */
  mod?: ModGroup;
  NameShow?: string;
  /** A picture of the package "Main". */
  IconName?: string;
}

/** A button that is grey while its function is locked and shows its red dots. */
abstract class ModButtonBase extends BaseItemGB<ModButton> {
  protected readonly handleCollector = HandleCollector.Create();

  override SetData(button: ModButton): void {
    super.SetData(button);
    this.handleCollector.RemoveAll();
    const group = button.mod ?? ModManger.TabMod(button.ModKey);
    this.handleCollector.Add(RemindGroupMonitor.Create(group, () => this.freshRedPoint(group)));
    const applyUnlocked = (isOpen: boolean) => {
      this.onUnlock(isOpen);
      this.freshRedPoint(group);
    };
    this.handleCollector.Add(UnlockHandle.Create(button.ModKey, applyUnlocked));
  }

  protected onUnlock(isOpen: boolean): void {
    this.greyed = !isOpen;
  }

  protected abstract freshRedPoint(group: ModGroup): void;

  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handleCollector);
  }
}

/** A button of the hub's bottom. */
export class MainButtonMod extends ModButtonBase {
  override viewNode = {
    Icon: child<UILoader>(),
    NameShow: child<UIText>(),
    RedPoint: child<RedPoint>(),
    LockShow: child<UIObject>(),
  };

  override SetData(button: ModButton): void {
    UH.SpriteName(this.viewNode.Icon, 'Main', button.IconName ?? '');
    UH.SetText(this.viewNode.NameShow, button.NameShow);
    super.SetData(button);
  }

  protected override onUnlock(isOpen: boolean): void {
    super.onUnlock(isOpen);
    this.viewNode.LockShow.visible = !isOpen;
  }

  protected override freshRedPoint(group: ModGroup): void {
    this.viewNode.RedPoint.SetNum(RemindCtrl.Inst().GetGroupNum(group));
  }
}

/** The button of the arenas: the tickets that are left stand in the red dot's place. */
export class MainButtonModJJC extends MainButtonMod {
  override viewNode = {
    Icon: child<UILoader>(),
    NameShow: child<UIText>(),
    RedPoint: child<RedPoint>(),
    LockShow: child<UIObject>(),
    ArenaNumShow: child<UIObject>(),
    PeakArenaNumShow: child<UIObject>(),
    ArenaNum: child<UIText>(),
    PeakArenaNum: child<UIText>(),
  };

  override SetData(button: ModButton): void {
    super.SetData(button);
    const { BagItemData } = BagData.Inst();
    this.handleCollector.Add(SMDHandle.Create(BagItemData, () => this.FlushAreanCountMax(), 'OtherChange'));
  }

  protected override onUnlock(isOpen: boolean): void {
    super.onUnlock(isOpen);
    this.FlushAreanCountMax();
  }

  FlushAreanCountMax(): void {
    const { RedPoint, ArenaNumShow, PeakArenaNumShow, ArenaNum, PeakArenaNum } = this.viewNode;
    const usable = (modKey: number, ticket = 0) =>
      hooks.isFunctionOpen(Mod.ArenaEnter.Main).isOpen && hooks.isFunctionOpen(modKey).isOpen
        ? BagData.Inst().getItemNum(ticket)
        : 0;
    const arena = usable(Mod.Arena.View, Cfg.CfgArenaData?.arena_cfg[0]?.arena_challenge_id);
    const peak = usable(Mod.PeakArena.Main, Cfg.CfgDFArena?.df_arena_cfg[0]?.sarena_challenger_id);
    UH.SetText(ArenaNum, arena);
    UH.SetText(PeakArenaNum, peak);
    ArenaNumShow.visible = arena > 0;
    PeakArenaNumShow.visible = peak > 0;
    RedPoint.visible = arena === 0 && peak === 0;
  }
}

/** The top bar's button of the further entries; it has no dot while it is locked. */
export class MainButtonModR extends ModButtonBase {
  override viewNode = { RedPoint: child<RedPoint>() };

  protected override freshRedPoint(group: ModGroup): void {
    this.viewNode.RedPoint.SetNum(this.greyed ? 0 : RemindCtrl.Inst().GetGroupNum(group));
  }
}
