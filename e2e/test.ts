import type { AddressInfo } from 'node:net';
import { setTimeout } from 'node:timers/promises';
import { test as base } from '@playwright/test';
import { startOfDay } from '../server/indianTime';
import { startServer } from '../server/startServer';

export { expect, type Page } from '@playwright/test';

const DAY_MS = 24 * 3_600_000;
/** Longer than a test usually takes. */
const MIN_REST_OF_DAY_MS = 60_000;

/**
 * Waits if midnight is near: a test of something that happens once a day would fail if a new day began meanwhile. The
 * server counts days in Indian time, the browser also in that of this machine.
 */
async function avoidMidnight() {
  const now = Date.now();
  const midnight = Math.min(startOfDay(now + DAY_MS), new Date(now).setHours(24, 0, 0, 0));
  if (midnight - now < MIN_REST_OF_DAY_MS) await setTimeout(midnight - now);
}

/** Gives every test its own local server, so that it can move the clock or change settings without affecting others. */
export const test = base.extend({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's dependencies from this pattern.
  baseURL: async ({}, use) => {
    await avoidMidnight();
    // Some of the real services omit empty fields, so the app must not depend on them.
    const { http, world } = await startServer({ port: 0, host: '127.0.0.1', omitEmptyFields: true });
    // Skip the introduction, which would cover the lobby.
    world.settings.put('ftux_config', {});
    await use(`http://127.0.0.1:${(http.address() as AddressInfo).port}`);
    http.close();
    http.closeAllConnections();
  },
});
