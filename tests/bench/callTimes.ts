import type { Page } from 'playwright-core';

interface TraceEvent {
  name: string;
  /** Microseconds that the thread worked, without those in which other programs had the processor. */
  tdur?: number;
  args: { data?: { functionName?: string } };
}

/**
 * The milliseconds of script of every call that the browser made into the page during the action, by the name of
 * the called function. Animation frames are such calls: those of the running client are "Page.frame".
 */
export async function callTimes(page: Page, action: () => Promise<unknown>): Promise<Map<string, number[]>> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['devtools.timeline'] });
  await action();
  const trace: { traceEvents: TraceEvent[] } = JSON.parse((await browser.stopTracing()).toString());
  const times = new Map<string, number[]>();
  for (const { name, tdur = 0, args } of trace.traceEvents) {
    if (name !== 'FunctionCall') continue;
    const called = args.data?.functionName ?? '';
    times.set(called, [...(times.get(called) ?? []), tdur / 1000]);
  }
  return times;
}
