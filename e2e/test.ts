import type { AddressInfo } from 'node:net';
import { test as base } from '@playwright/test';
import { startServer } from '../server/startServer';

export { expect, type Page } from '@playwright/test';

/** Gives every test its own local server, so that it can move the clock or change settings without affecting others. */
export const test = base.extend({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's dependencies from this pattern.
  baseURL: async ({}, use) => {
    // Some of the real services omit empty fields, so the app must not depend on them.
    const { http, world } = await startServer({ port: 0, host: '127.0.0.1', omitEmptyFields: true });
    // Skip the introduction, which would cover the lobby.
    world.settings.put('ftux_config', {});
    await use(`http://127.0.0.1:${(http.address() as AddressInfo).port}`);
    http.close();
    http.closeAllConnections();
  },
});
