import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { LogDebug } from '#framework/Debugger';
import { bytesOfText, textOfBytes } from '#framework/helpers/byteText';
import { PB_CSGMCommand, PB_SCGMCommand } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { localCommands } from './localCommands';

/** Sends the text commands of testers. Release packages show nothing that leads here. */
export class GMCmdCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCGMCommand, this.OnGmCommandReturn)];
  }

  /** Carries out a command of the panel, on the client or on the server. */
  Run(key: string, params: string): void {
    const action = localCommands.get(key);
    if (action === undefined) this.SendGMCommand(key, params);
    else action(params);
  }

  SendGMCommand(type: string, command: string): void {
    const message = PB_CSGMCommand.create({ type: bytesOfText(type), command: bytesOfText(command) });
    this.SendToServer(message);
    LogDebug(`Send GM Cmd Type=${type},params=${command}`);
  }

  private OnGmCommandReturn({ type, result }: PB_SCGMCommand): void {
    LogDebug(`Recv GM Cmd Resut=${textOfBytes(result)},Type=${textOfBytes(type)}`);
  }

  /** Opens what is being tried out. */
  TestFunction(_text: string): void {
    ViewManager.Inst().OpenView('LingShiInfoView');
  }
}
