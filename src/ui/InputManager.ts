import { SingletonCom } from '#framework/SingletonCom';
import { registerClass } from '#platform/scene/classNames';

/** Stands on the UI root; the game needs nothing of raw touches so far. */
export class InputManager extends SingletonCom {}

registerClass('InputManager', InputManager);
