import protobuf from 'protobufjs/minimal.js';
import { afterAll, vi } from 'vitest';
import type { MessageClass } from '#framework/net/MessageClass';
import { readGlobal } from '#platform/env/globals';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIObject } from '#platform/ui/UIObject';
import { chance } from '#server/chance';
import { time } from '#server/time';
import { World } from '#server/World';
import type { MemoryStorage } from '#tests/fixtures/MemoryStorage';
import { begin } from './fixtures/begin';
import { partOf, touchPoint } from './fixtures/parts';
import { seededChance } from './fixtures/seededChance';

const frameTime = 1 / 60;
/** The servers' chance takes the same course each time; `SEED=2 npm test` tries another one. */
const seed = Number(process.env.SEED ?? 1);

/** The client's modules. After `vi.resetModules` these are new ones, as after a start of the program. */
async function load() {
  const [env, node, clock, stage, root, touch, views, registry, texts, main] = await Promise.all([
    import('#platform/env/Environment'),
    import('#tests/fixtures/NodeEnvironment'),
    import('#platform/clock'),
    import('#platform/scene/Stage'),
    import('#platform/ui/UIRoot'),
    import('#platform/input/TouchInput'),
    import('#ui/ViewManager'),
    import('#ui/ViewRegistry'),
    import('#ui/popups/FloatingTextDate'),
    import('../src/main'),
  ]);
  return { ...env, ...node, ...clock, ...stage, ...root, ...touch, ...views, ...registry, ...texts, ...main };
}
type Program = Awaited<ReturnType<typeof load>>;

/** The time of the program that runs, which the servers share. */
let now = () => begin;
/** What the servers do later. */
let tasks: { at: number; run: () => void }[] = [];
time.later = (seconds, run) => tasks.push({ at: now() + seconds * 1000, run });

function runTasks(): void {
  const due = tasks.filter(({ at }) => at <= now());
  tasks = tasks.filter((task) => !due.includes(task));
  for (const { run } of due) run();
}

export interface StartOptions {
  /** The services and servers; own ones when absent. */
  world?: World;
  /** What the device has stored. */
  storage?: MemoryStorage;
  /** What the launch page says of the installation, beside what leads to the world. */
  packageInfo?: object;
}

/**
 * The whole client in the test's process, against the local server, with its clock stepped by hand.
 * Windows are named by their class or its name, what is in them by the names of children: 'Board/BtnClose', 'list/2'.
 */
export class TestClient {
  /** The lines that went to the console as errors. */
  readonly errors: string[] = [];
  /** The floating texts that the player saw. */
  readonly texts: string[] = [];
  private touches = 0;

  private constructor(
    readonly world: World,
    readonly program: Program,
    readonly environment: InstanceType<Program['NodeEnvironment']>,
  ) {
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'error').mockImplementation((...values) => {
      this.errors.push(values.map(textOf).join(' '));
    });
    const floating = program.FloatingTextDate.Inst();
    const add = floating.AddFloatText;
    vi.spyOn(floating, 'AddFloatText').mockImplementation((text) => {
      this.texts.push(text.desc);
      add.call(floating, text);
    });
  }

  /** Starts a program of its own; only the first of a test file shares the classes that the file imports. */
  static async start({ world, storage, packageInfo }: StartOptions = {}): Promise<TestClient> {
    TestClient.stop(world);
    const program = await load();
    const { clock } = program;
    clock.setWall(now());
    now = () => clock.now;
    if (world === undefined) {
      chance.next = seededChance(seed);
      tasks = [];
    }
    const present = world ?? (await World.start(0, () => now()));
    // Notices would lie over the main screen of whoever comes back.
    if (world === undefined) present.query.param_list.update_notice_query_url = undefined;
    const environment = new program.NodeEnvironment();
    if (storage !== undefined) Object.assign(environment, { storage });
    const client = new TestClient(present, program, environment);
    TestClient.current = client;
    Object.assign(globalThis, present.pageGlobals());
    Object.assign(readGlobal<object>('httploginData')!, packageInfo);
    program.useEnvironment(environment);
    program.startClient();
    return client;
  }
  private static current: TestClient | undefined;

  /** The login screen of the program that runs, with a world in which nobody has played yet; else a fresh start. */
  static async playAnew(): Promise<TestClient> {
    const client = TestClient.current;
    if (client === undefined) return TestClient.start();
    const { LoginCtrl } = await import('#game/login/LoginCtrl');
    if (!client.isOpen('LoginView')) LoginCtrl.Inst().OnLougout();
    for (const game of client.world.games) {
      for (const { roleId } of game.players.values()) client.environment.storage.forget(roleId);
      game.forget();
    }
    await client.shows('LoginView');
    for (const list of [client.errors, client.texts, client.world.requests]) list.length = 0;
    return client;
  }

  /** The same device starts the program again. */
  restart(packageInfo?: object): Promise<TestClient> {
    return TestClient.start({ world: this.world, storage: this.environment.storage, packageInfo });
  }

  /** Ends the program, and its world unless the next program needs it. */
  static stop(kept?: World): void {
    const current = TestClient.current;
    if (current === undefined) return;
    TestClient.current = undefined;
    current.environment.network.close();
    if (current.world !== kept) current.world.close();
    vi.resetModules();
    // The servers keep the message classes that they have; the next program gets its own.
    delete protobuf.roots.default;
  }

  // ---- time

  /** Lets frames pass, each after whatever the network has brought. */
  async frames(count = 1, seconds = frameTime): Promise<void> {
    for (let frame = 0; frame < count; frame++) {
      await this.environment.network.settle();
      this.program.stage.step(seconds);
      runTasks();
    }
  }

  /** Lets time pass in larger steps. */
  wait(seconds: number, step = 0.1): Promise<void> {
    return this.frames(Math.ceil(seconds / step), step);
  }

  /** Lets frames pass until something holds; fails after so many seconds of the client's time. */
  async until(what: string, isSo: () => unknown, seconds = 20): Promise<void> {
    for (let passed = 0; passed < seconds; passed += frameTime) {
      if (isSo()) return;
      await this.frames();
    }
    throw new Error(`Waited in vain: ${what}\n${this.errors.join('\n')}`);
  }

  // ---- windows

  isOpen(view: ViewName): boolean {
    return this.program.ViewManager.Inst().IsOpened(keyOf(view));
  }

  /** Opens a window past all locks and waits until it shows. */
  async open(view: ViewName, param?: unknown): Promise<void> {
    this.program.ViewManager.Inst().OpenView(keyOf(view), param, true);
    await this.shows(view);
  }

  shows(view: ViewName): Promise<void> {
    return this.until(`${keyOf(view)} shows`, () => this.isOpen(view));
  }

  close(view: ViewName): void {
    this.program.ViewManager.Inst().CloseView(keyOf(view));
  }

  /** A part of an open window. */
  find<T extends UIObject = UIComponent>(view: ViewName, path = ''): T {
    const window = this.program.ViewManager.Inst().getView(keyOf(view))?.view;
    if (!window) throw new Error(`${keyOf(view)} does not show`);
    return partOf<T>(window, path);
  }

  /** Touches the middle of a part like a finger; fails when something else lies there. */
  async tap(view: ViewName, path: string): Promise<void> {
    const { uiRoot, touchInput } = this.program;
    const { x, y } = touchPoint(uiRoot, this.find(view, path), `${keyOf(view)} ${path}`);
    const id = ++this.touches;
    touchInput.begin(id, x, y);
    await this.frames(2);
    touchInput.end(id, x, y);
    await this.frames(2);
  }

  type(view: ViewName, path: string, text: string): void {
    this.find<UIInput>(view, path).type(text);
  }

  // ---- login and connection

  /** From the login screen to the role's arrival. */
  async logIn(account = 'player'): Promise<void> {
    await this.verify(account);
    await this.until('the tables are there', () => this.isOpen('TopLayerView'));
    await this.tap('LoginView', 'play');
    await this.until('the role is there', () => !this.isOpen('LoginView'));
  }

  /** From the login screen to the play button. */
  async verify(account = 'player'): Promise<void> {
    await this.shows('LoginView');
    this.type('LoginView', 'accountInput', account);
    await this.tap('LoginView', 'ButtonLogin');
    await this.until('the account is verified', () => this.find('LoginView', 'play').isVisible);
  }

  /** The messages of a class that the game servers got, oldest first. */
  sent<T extends object>(type: MessageClass<T>): T[] {
    return this.world.requests.filter((message) => message.constructor.name === type.name) as T[];
  }

  /** Ends all connections as a network failure would. */
  cut(): void {
    for (const game of this.world.games) game.cut();
  }
}

/** A window's class or its key. */
type ViewName = string | { readonly name: string };
const keyOf = (view: ViewName): string => (typeof view === 'string' ? view : view.name);

const textOf = (value: unknown): string =>
  value instanceof Error ? (value.stack ?? value.message) : String(value);

afterAll(() => TestClient.stop());
