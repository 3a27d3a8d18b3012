import { join, resolve } from 'node:path';
import { build, type Plugin, type Rolldown } from 'vite';

const root = resolve(import.meta.dirname, '..');

/** One minified file without imports: a module, or a classic script. */
export async function bundle(
  entry: string,
  plugins: Plugin[] = [],
  format: 'es' | 'iife' = 'es',
): Promise<string> {
  const { output } = (await build({
    root,
    publicDir: false,
    plugins,
    logLevel: 'warn',
    // The same for everybody who builds, tests too.
    define: { 'import.meta.env.DEV': 'false', 'process.env.NODE_ENV': '"production"' },
    build: {
      write: false,
      rolldownOptions: {
        input: join(root, entry),
        preserveEntrySignatures: 'strict',
        output: { codeSplitting: false, format },
        // What asks for it serves imports, of which none is left.
        checks: { emptyImportMeta: false },
      },
    },
  })) as Rolldown.RolldownOutput;
  const [main, ...others] = output.filter((file) => file.type === 'chunk');
  if (main === undefined || others.length > 0) throw new Error(`${entry} is not one file`);
  return main.code;
}

/** The code after the globals that it finds when it starts, by name. */
export function withGlobals(code: string, globals: Record<string, unknown>): string {
  const lines = Object.entries(globals).map(
    ([name, value]) => `globalThis.${name}=${JSON.stringify(value)};`,
  );
  return [...lines, code].join('\n');
}
