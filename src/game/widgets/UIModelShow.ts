import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { CreateSMD, ReleaseSMD } from '#framework/smartdata/smartdata';
import { SceneObjDrawerSpine } from '#game/battle/bodies/SceneObjDrawerSpine';
import { type AniCallback, SceneObjDrawerDataSpine } from '#game/battle/bodies/SceneObjVoSpine';
import { CommonStruct, type TYPE_APPEARANCE } from '#game/role/CommonStruct';
import { UIComponent } from '#platform/ui/UIComponent';

type Appearance = Parameters<typeof CommonStruct.AppearanceParam>[0];

/** Shows a character, monster, pet or mount that stands on the component's origin. Ids are those of resources. */
export class UIModelShow extends UIComponent {
  private path = '';
  private drawer: SceneObjDrawerSpine | null = null;
  private drawData: SceneObjDrawerDataSpine | null = null;

  private get record(): SceneObjDrawerDataSpine {
    this.drawData ??= CreateSMD(SceneObjDrawerDataSpine);
    return this.drawData;
  }

  private get appearance(): TYPE_APPEARANCE {
    return this.record.Appearance;
  }

  /** A new appearance on the same path only changes the parts. */
  setPath(path: string, appearance?: Appearance, dirX = SpineObjDirX.LEFT): void {
    if (path === '' || this.isDisposed) return;
    this.setAppearance(appearance);
    this.record.anim.dirX = dirX;
    if (path === this.path) return;
    this.path = path;
    this.flushMain();
  }

  /** Loads the present puppet anew. */
  flushMain(): void {
    if (this.path === '') return;
    this.drawer ??= SceneObjDrawerSpine.Create(this.record, this.content);
    this.drawer.flushMain(this.path);
  }

  setAppearance(appearance: Appearance): void {
    CommonStruct.AppearanceParam(appearance, this.appearance);
  }

  setWeaponSkin(id: number): void {
    this.appearance.surfaceWeapon = id;
  }

  setShiledSkin(id: number): void {
    this.appearance.surfaceShield = id;
  }

  setHeadSkin(id: number): void {
    this.appearance.surfaceHead = id;
  }

  setBodySkin(id: number): void {
    this.appearance.surfaceBody = id;
  }

  setAngelSkin(id: number): void {
    this.appearance.surfaceAngel = id;
  }

  setMountSkin(id: number): void {
    this.appearance.surfaceMount = id;
  }

  /** Plays an animation from now on, or once; the callback runs at its next end. */
  setAniName(name: string, once = false, onComplete?: AniCallback): void {
    const { anim } = this.record;
    anim.setComp(name, onComplete);
    if (once) anim.onceState = name;
    else anim.loopState = name;
  }

  setAniSpeed(scale: number): void {
    this.record.anim.ani_time_scale = scale;
  }

  /** Puts the template at a path on a part, a tool into the hand for example. */
  setSkin2(part: string, path: string): void {
    this.drawer?.body?.setSkin2(part, path);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.drawer?.Destroy();
    if (this.drawData !== null) ReleaseSMD(this.drawData);
    this.drawer = null;
    this.drawData = null;
    this.path = '';
  }
}
