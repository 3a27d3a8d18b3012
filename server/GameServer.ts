import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';
import { BaseProtocolHelper } from '#framework/net/BaseProtocolHelper';
import { MsgId } from '#framework/net/MsgId';
import { MsgIdManger } from '#framework/net/MsgIdManger';
import {
  PB_CSHeartbeatReq,
  PB_CSLoginToAccount,
  PB_CSTimeReq,
  PB_SCDisconnectNotice,
  PB_SCHeartbeatResp,
  PB_SCLoginToAccount,
  PB_SCTimeAck,
} from '#proto';
import { dayNumber, secondsOfDay, startOf } from './calendar';
import type { Feature } from './Feature';
import { Player } from './Player';
import { createResidents } from './residents';
import { time } from './time';

/** Old enough for every function that waits for a server's age. */
const daysOpen = 7;
const loggedInElsewhere = 1;
const secondsOfMinute = 60;

export interface GameServerOptions {
  serverId: number;
  features: readonly Feature[];
  /** The server's time in milliseconds. */
  now?: () => number;
  /** When the server first opened, in seconds; a week ago when absent. */
  openTime?: number;
  /** Takes every request that arrives, for tests. */
  requests?: object[];
}

/** A small game server that speaks the real one's messages. It listens on the loopback address only. */
export class GameServer {
  readonly players = new Map<string, Player>();
  /** The result that the next logins get; 0 lets them in. */
  loginResult = 0;
  private readonly handlers = new Map<number, (player: Player, message: never) => void>();
  private readonly connections = new Map<WebSocket, Player | null>();
  /** The last day that players have been told of. */
  private day: number;
  private readonly now: () => number;
  private readonly openTime: number;
  private sockets: WebSocketServer | undefined;
  private residents: readonly Player[] | undefined;

  constructor(private readonly options: GameServerOptions) {
    MsgIdManger.Inst().Init();
    this.now = options.now ?? Date.now;
    this.openTime = options.openTime ?? Math.floor(this.now() / 1000) - daysOpen * secondsOfDay;
    for (const { handlers } of options.features) {
      for (const [type, handler] of handlers) this.handlers.set(MsgId.GetMsgId(type), handler);
    }
    this.day = this.today;
    this.awaitDay();
  }

  /** Answers the port in use; 0 takes any free one. */
  listen(port: number): Promise<number> {
    return new Promise((resolve, reject) => {
      const sockets = new WebSocketServer({ host: '127.0.0.1', port });
      this.sockets = sockets;
      sockets.on('error', reject);
      sockets.on('listening', () => resolve((sockets.address() as AddressInfo).port));
      sockets.on('connection', (socket) => this.connect(socket));
    });
  }

  close(): void {
    this.cut();
    this.sockets?.close();
  }

  /** Nobody has played here yet; for tests. */
  forget(): void {
    this.players.clear();
    this.residents = undefined;
  }

  /** Ends every connection, as a network failure would. */
  cut(): void {
    for (const socket of this.connections.keys()) socket.terminate();
  }

  private connect(socket: WebSocket): void {
    this.connections.set(socket, null);
    socket.on('message', (data: Buffer) => this.receive(socket, new Uint8Array(data)));
    socket.on('close', () => this.disconnect(socket));
    socket.on('error', () => socket.terminate());
  }

  private disconnect(socket: WebSocket): void {
    const player = this.connections.get(socket);
    this.connections.delete(socket);
    if (player) this.logout(player);
  }

  private receive(socket: WebSocket, frame: Uint8Array): void {
    if (!BaseProtocolHelper.checkPackage(frame)) return;
    const id = BaseProtocolHelper.getPackageId(frame);
    const type = MsgId.GetMsgClass(id);
    if (type === undefined) return;
    const message = readable(() => BaseProtocolHelper.getPackageData(frame, type));
    if (message === undefined) return;
    this.options.requests?.push(message);
    this.turnDay();
    if (message instanceof PB_CSHeartbeatReq) this.send(socket, PB_SCHeartbeatResp.create());
    else if (message instanceof PB_CSTimeReq) this.send(socket, this.time());
    else if (message instanceof PB_CSLoginToAccount) this.login(socket, message);
    else this.dispatch(socket, id, message);
  }

  private dispatch(socket: WebSocket, id: number, message: object): void {
    const player = this.connections.get(socket);
    const handler = this.handlers.get(id);
    if (handler === undefined) console.error(`[server] no feature serves ${message.constructor.name}`);
    if (!player || handler === undefined) return;
    try {
      handler(player, message as never);
    } catch (error) {
      console.error(`[server] ${message.constructor.name} failed:`, error);
    }
  }

  private login(socket: WebSocket, { loginStr }: PB_CSLoginToAccount): void {
    this.send(socket, PB_SCLoginToAccount.create({ result: this.loginResult }));
    if (this.loginResult !== 0) return;
    const player = this.playerOf(loginStr);
    this.throwOut(player, socket);
    this.connections.set(socket, player);
    player.send = (message) => this.send(socket, message);
    this.tell(player, 'onLogin');
  }

  private get today(): number {
    return dayNumber(new Date(this.now()));
  }

  /** What one feature can't do leaves the others and the server alone. */
  private each(moment: string, run: (feature: Feature) => void): void {
    for (const feature of this.options.features) {
      try {
        run(feature);
      } catch (error) {
        console.error(`[server] ${feature.name} failed at ${moment}:`, error);
      }
    }
  }

  private tell(player: Player, moment: 'onLogin' | 'onDay'): void {
    this.each(moment, (feature) => feature[moment]?.(player));
  }

  /** Before anything else happens in a day, the last one is closed and everybody who is there hears what begins anew. */
  private turnDay(): void {
    const last = this.day;
    this.day = this.today;
    if (this.day === last) return;
    const [someone] = this.everybody();
    if (someone !== undefined) this.each('onMidnight', (feature) => feature.onMidnight?.(someone, last));
    for (const player of this.connections.values()) if (player) this.tell(player, 'onDay');
  }

  /** Midnight is looked for again and again, since the clock of timers may stand still while the computer sleeps. */
  private awaitDay(): void {
    const now = this.now() / 1000;
    time.later(Math.min(startOf(this.today + 1) - now, secondsOfMinute), () => {
      this.turnDay();
      this.awaitDay();
    });
  }

  private logout(player: Player): void {
    player.send = () => {};
    for (const feature of this.options.features) feature.onLogout?.(player);
  }

  playerOf(account: string): Player {
    let player = this.players.get(account);
    if (player === undefined) {
      const { serverId } = this.options;
      const roleId = serverId * 0x10000 + this.players.size + 1;
      player = new Player(account, serverId, roleId, this.seconds, this.everybody);
      this.players.set(account, player);
    }
    return player;
  }

  private readonly seconds = () => Math.floor(this.now() / 1000);

  private readonly everybody = (): readonly Player[] => {
    this.residents ??= createResidents(this.options.serverId, this.seconds, this.everybody);
    return [...this.players.values(), ...this.residents];
  };

  /** A role plays on one device at a time. */
  private throwOut(player: Player, except: WebSocket): void {
    for (const [socket, other] of this.connections) {
      if (other !== player || socket === except) continue;
      this.connections.set(socket, null);
      this.logout(player);
      this.send(socket, PB_SCDisconnectNotice.create({ reason: loggedInElsewhere }));
      socket.close();
    }
  }

  private time(): PB_SCTimeAck {
    const serverTime = Math.floor(this.now() / 1000);
    return PB_SCTimeAck.create({
      serverTime,
      serverRealStartTime: this.openTime,
      serverRealCombineTime: this.openTime,
      openDays: this.today - dayNumber(new Date(this.openTime * 1000)),
    });
  }

  private send(socket: WebSocket, message: object): void {
    const frame = BaseProtocolHelper.handlePackageData(message);
    if (frame !== undefined && socket.readyState === socket.OPEN) socket.send(frame);
  }
}

/** Anybody can send anything: what can't be decoded is dropped. */
function readable(decode: () => object): object | undefined {
  try {
    return decode();
  } catch {
    return undefined;
  }
}
