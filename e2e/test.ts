import type { AddressInfo } from 'node:net';
import { test as base } from '@playwright/test';
import { startServer } from '../server/startServer';

export { expect, type Page } from '@playwright/test';

/** Every test has a local server of its own, so it can move the clock or change settings and disturbs nobody. */
export const test = base.extend({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from the pattern what a fixture needs.
  baseURL: async ({}, use) => {
    const { http, world } = await startServer({ port: 0, host: '127.0.0.1', isSpare: true });
    // No introduction comes between a test and the lobby.
    world.settings.put('ftux_config', {});
    await use(`http://127.0.0.1:${(http.address() as AddressInfo).port}`);
    http.close();
    http.closeAllConnections();
  },
});
