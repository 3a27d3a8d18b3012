import { Cfg } from '#config/tables/index';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { hooks } from '#framework/hooks';
import { Mod, type ModGroup } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { RoleData } from '#game/role/RoleData';
import { followEntry } from '#game/unlocks/followEntry';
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

/** A button that is grey while its function is locked and then shows its red dots. */
abstract class ModButtonBase extends BaseItemGB<ModButton> {
  abstract override viewNode: { RedPoint: RedPoint };
  protected readonly handleCollector = HandleCollector.Create();

  override SetData(button: ModButton): void {
    super.SetData(button);
    const onUnlock = (isOpen: boolean) => this.onUnlock(isOpen);
    followEntry(this.handleCollector, button.ModKey, this.viewNode.RedPoint, onUnlock, button.mod);
  }

  protected onUnlock(isOpen: boolean): void {
    this.greyed = !isOpen;
  }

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
    const flush = () => this.FlushAreanCountMax();
    this.handleCollector.KeyAdd('tickets', SMDHandle.Create(BagItemData, flush, 'OtherChange'));
    this.handleCollector.KeyAdd('level', SMDHandle.Create(RoleData.Inst().ResultData, flush, 'roleLevel'));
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

/** The top bar's button of the further entries. */
export class MainButtonModR extends ModButtonBase {
  override viewNode = { RedPoint: child<RedPoint>() };
}
