import { randomBytes } from 'node:crypto';
import { Base64 } from '#framework/helpers/Base64';
import type { ServerRole } from '#game/login/LoginData';
import type { QueryData, ServerEntry } from '#launch/QueryData';
import { features } from './features';
import { payOrder } from './features/recharge';
import { role } from './features/role';
import { GameServer } from './GameServer';
import type { Player } from './Player';
import { recordAt } from './services/battleRecords';
import { exchangeCode, GiftCodeAnswer, isSigned } from './services/giftCodes';
import { HttpService } from './services/HttpService';
import { sampleServers } from './services/servers';
import { agreement, notices } from './services/texts';
import { loadTables } from './tables';

const channel = 'dev';
const mostReports = 1000;

/** Everything that the client talks to: the services around the game and two game servers. */
export class World {
  readonly games: readonly GameServer[];
  /** Every request that the game servers got, oldest first; kept for tests only. */
  readonly requests: object[] = [];
  readonly services = new HttpService({
    '/query': () => this.query,
    '/verify': (query) => this.verify(query),
    '/servers': () => ({
      server_stat: Object.fromEntries(this.query.server_info.server_list.map((s) => [s.id, s])),
    }),
    '/agreement': () => ({ ret: 0, data: [agreement] }),
    '/notices': () => ({ ret: 0, data: notices(this.begin) }),
    '/reports': () => this.reports,
    '/report/': (query, kind) => this.report(kind, query),
    '/buy': (query) => ({ ret: this.buy(String(query.get('app_order_id'))) ? 0 : 1 }),
    '/gift': (query) => ({ ret: this.exchange(query) }),
    '/r58_': (_query, path) => recordAt(path),
  });
  /** What the client reported, the latest last. */
  readonly reports: { kind: string; values: Record<string, string> }[] = [];
  /** Accounts that the verification refuses. */
  readonly refusedAccounts = new Set(['banned']);
  /** The answer of the query service; tests change it before the client asks. */
  query!: QueryData;
  /** Ends every text that clients sign for the services. */
  private readonly salt = randomBytes(16).toString('hex');
  private port = 0;
  private readonly begin = this.seconds;

  private constructor(private readonly now: () => number) {
    loadTables();
    this.games = [1, 2].map(
      (serverId) => new GameServer({ serverId, features, now, requests: this.requests }),
    );
  }

  /** Listens on the given port and the ones after it; on any free ones when it is 0. */
  static async start(port = 0, now: () => number = Date.now): Promise<World> {
    const world = new World(now);
    const gamePorts: number[] = [];
    try {
      world.port = await world.services.listen(port);
      for (const [index, game] of world.games.entries()) {
        gamePorts.push(await game.listen(port === 0 ? 0 : port + index + 1));
      }
    } catch (error) {
      world.close();
      throw error;
    }
    world.query = world.createQuery(sampleServers(gamePorts, world.port, world.seconds));
    return world;
  }

  close(): void {
    this.services.close();
    for (const game of this.games) game.close();
  }

  /** What the launch page tells a client of this world; debug packages have the testers' panel. */
  pageGlobals(isDebug = false): Record<string, object> {
    return {
      launchSettings: { reportAddress: this.address('report/progress'), reportSalt: this.salt },
      httploginData: { spid: channel, queryUrl: this.address('query'), isDebug },
    };
  }

  private address(path: string): string {
    return `http://127.0.0.1:${this.port}/${path}`;
  }

  private get seconds(): number {
    return Math.floor(this.now() / 1000);
  }

  private createQuery(server_list: ServerEntry[]): QueryData {
    return {
      server_info: { spid: channel, last_server: 1, server_list },
      param_list: {
        verify_url: this.address('verify'),
        server_stat_url: this.address('servers'),
        user_protocol_url: this.address('agreement'),
        update_notice_query_url: this.address('notices'),
        report_url: this.address('report/point'),
        role_report_url: this.address('report/role'),
        pay_event_url: this.address('report/pay'),
        wx_shareplay_url: this.address('report/share'),
        gift_fetch_url: this.address('gift'),
        gm_buy_url: this.address('buy'),
        publish_info: { company: '放置冒险工作室', game_num: '本地测试服' },
        switch_list: { open_gm: 1, open_chongzhi: 1 },
      },
      version_info: { assets_info: { resources: '1.0.0' } },
    };
  }

  private verify(query: URLSearchParams): object {
    // The account arrives encoded twice.
    const account = decodeURIComponent(query.get('userId') ?? '');
    if (account === '' || this.refusedAccounts.has(account)) return { ret: 1 };
    return {
      ret: 0,
      user: { account, account_type: 0, uid: account, merger_spid: channel },
      role_data: this.rolesOf(account),
    };
  }

  /** The roles that the account has, by server. */
  private rolesOf(account: string): Record<number, ServerRole> {
    const roles: Record<number, ServerRole> = {};
    for (const { players } of this.games) {
      const player = players.get(account);
      if (player === undefined) continue;
      const { name, level, lastLogin } = role.of(player);
      const role_name = Base64.utf8_encode(name);
      roles[player.serverId] = { role_name, level, last_login_time: lastLogin, server_id: player.serverId };
    }
    return roles;
  }

  /** Takes an order as paid; its id begins with the server and the role. */
  private buy(orderId: string): boolean {
    const [serverId, roleId] = orderId.split('_').map(Number);
    const player = this.playerAt(serverId, roleId);
    return player !== undefined && payOrder(player, orderId);
  }

  private playerAt(serverId?: number, roleId?: number): Player | undefined {
    const players = this.games.flatMap((game) => [...game.players.values()]);
    return players.find((one) => one.serverId === serverId && one.roleId === roleId);
  }

  private exchange(query: URLSearchParams): GiftCodeAnswer {
    if (!isSigned(query, this.salt)) return GiftCodeAnswer.Other;
    const player = this.playerAt(Number(query.get('server')), Number(query.get('role')));
    return exchangeCode(player, String(query.get('card')));
  }

  private report(kind: string, query: URLSearchParams): object {
    this.reports.push({ kind, values: Object.fromEntries(query) });
    if (this.reports.length > mostReports) this.reports.shift();
    return { ret: 0 };
  }
}
