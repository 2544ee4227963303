import type { Express } from 'express';
import { startServer } from './startServer';

const { isForServer } = require('../tools/passOn');

test('with live reload, the page reaches whatever the server answers', async () => {
  const { http } = await startServer({ port: 0, host: '127.0.0.1' });
  const [app] = http.listeners('request') as Express[];
  const paths = app?.router.stack.flatMap(({ route }) => route?.path ?? []) ?? [];
  http.close();
  expect(paths).toContain('/sms');
  // Links of every kind have a host of their own.
  expect(paths.filter((path) => !isForServer(path))).toEqual(['/{*link}']);
});
