import { AudioManager } from './AudioManager';
import { AudioTag } from './AudioTag';

export const clickSound = (): void => AudioManager.Inst()?.Play(AudioTag.TongYongClick);
