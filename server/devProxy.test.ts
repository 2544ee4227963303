import type { Express } from 'express';
import { startServer } from './startServer';

const { isForServer } = require('../tools/devProxy');

/** This route matches every path, but only on a host name of its own, so it is not in the list. */
const SHORT_LINKS = '/{*link}';

/** `devProxy.js` lists the server's paths. A route that is missing there would open the app. */
test('the live-reload proxy passes on every path that the server handles', async () => {
  const { http } = await startServer({ port: 0, host: '127.0.0.1' });
  const [app] = http.listeners('request') as Express[];
  const paths = app?.router.stack.flatMap(({ route }) => route?.path ?? []) ?? [];
  http.close();
  expect(paths).toContain('/sms');
  expect(paths.filter((path) => !isForServer(path))).toEqual([SHORT_LINKS]);
});
