import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { CreateSMD, ReleaseSMD, smartdata } from '#framework/smartdata/smartdata';
import { CommonStruct, type TYPE_APPEARANCE } from '#game/role/CommonStruct';
import type { Point } from '#platform/scene/Affine';
import { SPINE_ANI_STATE } from './ObjSpineConfig';
import type { SceneObjFightSpine } from './SceneObjFightSpine';

/** Receives the name of the animation that it is registered for. */
export type AniCallback = (animation: string) => void;

interface AniCallbacks {
  complete: AniCallback | undefined;
  event: AniCallback | undefined;
}

/** How a body moves; the body follows every change in the next frame. */
export class SceneObjAnimDataSpine {
  /** What the body returns to. */
  @smartdata loopState: string = SPINE_ANI_STATE.IDLE;
  /** What the body plays once now. */
  @smartdata onceState: string | undefined;
  @smartdata ani_time_scale = 1;
  /** Read when the body is put into the scene. */
  @smartdata dirX = SpineObjDirX.LEFT;
  private readonly list_ani_comp = new Map<string, AniCallbacks>();

  /** Callbacks for the next end of an animation, and for events inside it until then. */
  setComp(animation: string, complete?: AniCallback, event?: AniCallback): void {
    this.list_ani_comp.set(animation, { complete, event });
  }

  getAniComp(animation: string): AniCallback | undefined {
    return this.list_ani_comp.get(animation)?.complete;
  }

  getAniEventComp(animation: string): AniCallback | undefined {
    return this.list_ani_comp.get(animation)?.event;
  }

  OnSMDRelease(): void {
    this.list_ani_comp.clear();
  }
}

/** How a fighter moves. Its type also tells bodies that they stand in a battle. */
export class SceneObjFightAnimDataSpine extends SceneObjAnimDataSpine {
  /** Seconds of the walk onto the battlefield. */
  move_speed = 0.5;
}

/** What a drawer draws: a puppet, what it wears (ids of resources) and how it moves. */
export class SceneObjDrawerDataSpine {
  /** The puppet's resource id. */
  @smartdata id_arm: string | number | undefined;
  Appearance!: TYPE_APPEARANCE;
  anim!: SceneObjAnimDataSpine;

  OnSMDCreate(): void {
    this.Appearance = CommonStruct.AppearanceParam();
    this.anim = this.createAnim();
  }

  OnSMDRelease(): void {
    ReleaseSMD(this.Appearance);
    ReleaseSMD(this.anim);
  }

  protected createAnim(): SceneObjAnimDataSpine {
    return CreateSMD(SceneObjAnimDataSpine);
  }
}

/** What a fighter's drawer draws. */
export class SceneObjFightDrawerDataSpine extends SceneObjDrawerDataSpine {
  declare anim: SceneObjFightAnimDataSpine;
  /** The replay has taken its last life point. */
  isDeath = false;

  protected override createAnim(): SceneObjFightAnimDataSpine {
    return CreateSMD(SceneObjFightAnimDataSpine);
  }
}

export enum ENUM_BATTLE_CHARACTER {
  ROLE = 0,
  MONSTER = 1,
  PET = 2,
}

/** What is known of a character that stands in a scene. It outlives the character that draws it. */
export class SceneObjVoBaseSpine {
  @smartdata id = '';
  drawer!: SceneObjDrawerDataSpine;
  type = ENUM_BATTLE_CHARACTER.ROLE;
  /** Seconds of dashes, dodges and returns. */
  move_speed = 0.1;
  /** Where it is at home. */
  pos: Point = { x: 0, y: 0 };

  static CreateById<T extends SceneObjVoBaseSpine>(
    this: new () => T,
    id: string | number,
    arm: string | number,
    type = ENUM_BATTLE_CHARACTER.ROLE,
    pos: Point = { x: 0, y: 0 },
    dirX = SpineObjDirX.LEFT,
  ): T {
    const vo = CreateSMD(this);
    vo.id = String(id);
    vo.type = type;
    vo.pos = pos;
    vo.drawer.id_arm = arm;
    vo.drawer.anim.dirX = dirX;
    return vo;
  }

  OnSMDCreate(): void {
    this.drawer = this.createDrawer();
  }

  OnSMDRelease(): void {
    ReleaseSMD(this.drawer);
  }

  protected createDrawer(): SceneObjDrawerDataSpine {
    return CreateSMD(SceneObjDrawerDataSpine);
  }
}

/** A fighter of a battle report. */
export class SceneObjVoFightSpine extends SceneObjVoBaseSpine {
  declare drawer: SceneObjFightDrawerDataSpine;
  @smartdata hp_max = 0;
  @smartdata hp = 0;
  @smartdata shield_max = 0;
  @smartdata shield = 0;
  /** Its position in the report, 0 to 5. */
  index = 0;
  /** Its place in the scene's drawing order. */
  index_show = 0;
  /** The character that draws it, while it is on the field. */
  node: SceneObjFightSpine | null = null;

  protected override createDrawer(): SceneObjFightDrawerDataSpine {
    return CreateSMD(SceneObjFightDrawerDataSpine);
  }
}
