/*
 * Plays the click sound, or nothing without an AudioManager instance.
 */
import { AudioManager } from '#boot/audio/AudioManager';
import { AudioTag } from '#boot/audio/AudioTag';

export const clickSound = (): void => AudioManager.Inst()?.Play(AudioTag.TongYongClick);
