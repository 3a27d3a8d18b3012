import { CtrlManager } from '#framework/ctrl/CtrlManager';
import { Looper } from '#framework/Looper';
import { MsgIdManger } from '#framework/net/MsgIdManger';
import { NetManager } from '#framework/net/NetManager';
import { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';
import { registerKinds } from '#platform/ui/index';
import { ViewManager } from '#ui/ViewManager';
import { controllers } from './controllers';
import './platform/components';

/** Starts the client in the environment that is in use. */
export function startClient(): void {
  registerKinds();
  const looper = new Node('Looper');
  looper.addComponent(Looper);
  stage.root.addChild(looper);
  NetManager.Inst().Init();
  ViewManager.Inst().Init(() => {
    MsgIdManger.Inst().Init();
    CtrlManager.Inst().Init(controllers);
  });
}
