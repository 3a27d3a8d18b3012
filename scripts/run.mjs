// Runs one of the project's commands after installing and generating whatever is missing.
import { execSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
process.chdir(root);

const [major = 0, minor = 0] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Node.js 20.19 or newer is needed; this is ${process.versions.node}.`);
  process.exit(1);
}

install();
const failures = [];
const command = process.argv[2];
const rest = process.argv.slice(3);
const commands = { start, test, build, bench, look };
if (commands[command] === undefined) {
  console.error(`Unknown command "${command}"; there are: ${Object.keys(commands).join(', ')}.`);
  process.exit(1);
}
commands[command]();

/** Installs the packages when there are none or when the lock file has changed since. */
function install() {
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  const stamp = join('node_modules', '.installed-lock');
  if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== lock) {
    console.log('Installing packages ...');
    const result = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
      stdio: 'inherit',
    });
    if (result.status !== 0) {
      console.error('The packages could not be installed.');
      process.exit(1);
    }
    writeFileSync(stamp, lock);
  }
  execSync('node scripts/proto.mjs', { stdio: 'inherit' });
}

function start() {
  finish(run('tsx', ['server/main.ts', ...rest]));
}

function build() {
  finish(run('tsx', ['scripts/build.ts', ...rest]));
}

function bench() {
  const browser = findBrowser();
  if (browser === undefined) console.log('Figures of the browser left out: no Chromium was found.');
  const config = ['--config', 'tests/bench/vitest.config.ts'];
  finish(run('vitest', ['run', ...config, ...rest], { CHROMIUM: browser }));
}

function look() {
  finish(run('tsx', ['tests/browser/look.ts', ...rest], { CHROMIUM: findBrowser() }));
}

function test() {
  // One part of the tests is asked for by itself while it is worked on.
  if (rest.length > 0) finish(run('vitest', ['run', ...rest]));
  step('Types', 'tsc', []);
  step('Methods that older browsers lack', 'tsc', ['-p', 'tsconfig.client.json']);
  step('Lint', 'biome', ['check', '.']);
  step('Layers', 'node', ['scripts/layers.mjs']);
  step('Tests', 'vitest', ['run']);
  const browser = findBrowser();
  if (browser === undefined) console.log('\nBrowser test left out: no Chromium was found.');
  else
    step('Browser', 'vitest', ['run', '--config', 'tests/browser/vitest.config.ts'], { CHROMIUM: browser });
  if (failures.length > 0) console.error(`\nFailed: ${failures.join(', ')}`);
  finish(failures.length);
}

function step(name, program, args, env) {
  console.log(`\n== ${name}`);
  if (run(program, args, env) !== 0) failures.push(name);
}

function run(program, args, env = {}) {
  const path = program === 'node' ? process.execPath : join('node_modules', '.bin', program);
  return spawnSync(path, args, { stdio: 'inherit', env: { ...process.env, ...env } }).status ?? 1;
}

function findBrowser() {
  return process.env.CHROMIUM ?? find('chromium') ?? find('google-chrome') ?? find('chromium-browser');
}

function find(program) {
  const result = spawnSync('which', [program], { encoding: 'utf8' });
  return result.status === 0 ? result.stdout.trim() : undefined;
}

function finish(status) {
  process.exit(status === 0 ? 0 : 1);
}
