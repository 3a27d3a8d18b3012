import { Debugger } from '#framework/Debugger';
import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import { SingletonCom } from '#framework/SingletonCom';
import { RoleData } from '#game/role/RoleData';
import { MusicSource } from '#platform/audio/MusicSource';
import { playSound, soundOutput } from '#platform/audio/sounds';
import { environment } from '#platform/env/Environment';
import { registerClass } from '#platform/scene/classNames';
import { UIPackage } from '#platform/ui/UIPackage';
import { ResManager } from '#ui/ResManager';
import type { AudioTag } from './AudioTag';

const effects = 'Audio';

const isOff = (setting: ROLE_SETTING_TYPE) => RoleData.Inst().GetRoleSystemSetInfo(setting) === 1;

/** Plays the music and the sounds, as far as the player wants to hear them. */
export class AudioManager extends SingletonCom {
  private audioSource!: MusicSource;
  /** The music asked for last: a package that loads late does not bring back an older one. */
  private wanted: AudioTag | undefined;
  /** The host needs silence, as for an advert. */
  private isHeld = false;

  override onLoad(): void {
    super.onLoad();
    this.audioSource = this.node.addComponent(MusicSource);
    this.audioSource.loop = true;
    console.log(`最大音效播放数量：${environment().audio.channels}`);
  }

  /** Starts the piece from its beginning, also when it plays already. With music switched off nothing changes. */
  PlayBg(tag: AudioTag): void {
    this.wanted = tag;
    this.whenLoaded(tag, () => {
      if (this.wanted !== tag || isOff(ROLE_SETTING_TYPE.SettingMusic)) return;
      const clip = UIPackage.sound(`${tag}/${tag}`);
      if (clip === null) {
        Debugger.LogError(`The package ${tag} has no music`, this);
        return;
      }
      this.audioSource.clip = clip;
      this.RePlayBg();
    });
  }

  /** Plays a sound once. Those asked for while their package still loads are not made up for. */
  Play(tag: AudioTag): void {
    if (!UIPackage.has(effects)) {
      if (!ResManager.Inst().hasLoading(effects)) this.whenLoaded(effects, () => {});
      return;
    }
    if (isOff(ROLE_SETTING_TYPE.SettingAudio)) return;
    const sound = UIPackage.sound(`${effects}/${tag}`);
    if (sound !== null) playSound(sound);
  }

  /** Plays the last piece again, unless the player has switched the music off or the host holds it back. */
  RePlayBg(): void {
    if (!this.isHeld && !isOff(ROLE_SETTING_TYPE.SettingMusic)) this.audioSource.play();
  }

  /** Keeps the music silent, whatever asks for it, until the host lets it go on. */
  HoldBg(isHeld: boolean): void {
    this.isHeld = isHeld;
    if (isHeld) this.StopBg();
    else this.RePlayBg();
  }

  StopBg(): void {
    this.audioSource.stop();
  }

  ReEffect(): void {
    soundOutput.volume = 1;
  }

  StopEffect(): void {
    soundOutput.volume = 0;
  }

  /** A package that did not load is tried again at the next request. */
  private whenLoaded(name: string, play: () => void): void {
    if (UIPackage.has(name)) {
      play();
      return;
    }
    ResManager.Inst().LoadPackage(name, (error) => {
      if (error === null) play();
      else console.error(`The sounds of ${name} did not load:`, error);
    });
  }
}

registerClass('AudioManager', AudioManager);
