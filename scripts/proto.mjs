// Generates the message classes (proto/messages.js, proto/messages.d.ts) from the schema in proto/.
import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import pbjs from 'protobufjs-cli/pbjs.js';

const folder = resolve(import.meta.dirname, '../proto');
const sources = readdirSync(folder)
  .filter((name) => name.endsWith('.proto'))
  .sort()
  .map((name) => join(folder, name));
const outputs = ['messages.js', 'messages.d.ts'];
const stampFile = join(folder, 'messages.stamp');

const hash = createHash('sha256');
for (const file of [import.meta.filename, ...sources]) hash.update(readFileSync(file)).update('\0');
const stamp = hash.digest('hex');

function isFresh() {
  return (
    outputs.every((name) => existsSync(join(folder, name))) &&
    existsSync(stampFile) &&
    readFileSync(stampFile, 'utf8') === stamp
  );
}

// The generator's comments only repeat the names, and every test file would parse them again.
const tidy = (code) =>
  code
    .replace(/\/\*[\s\S]*?\*\//g, '')
    .replace(/\n\s*\n/g, '\n')
    .replace('import Long = require("long")', 'import Long from "long"');

async function generate() {
  const work = mkdtempSync(join(folder, '.build-'));
  try {
    const options =
      '--target static-module --wrap esm --dts --keep-case --force-long --force-message ' +
      '--no-verify --no-convert --no-delimited --no-typeurl --no-service';
    await promisify(pbjs.main)([
      ...options.split(' '),
      '--path',
      folder,
      '--out',
      join(work, outputs[0]),
      ...sources,
    ]);
    // Renaming puts each file in place whole, whoever reads it meanwhile.
    for (const name of outputs) {
      const file = join(work, name);
      writeFileSync(file, tidy(readFileSync(file, 'utf8')));
      renameSync(file, join(folder, name));
    }
    writeFileSync(stampFile, stamp);
  } finally {
    rmSync(work, { recursive: true, force: true });
  }
}

if (!isFresh()) await generate();
