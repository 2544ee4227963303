import type { AddressInfo } from 'node:net';
import { log } from '@/protocol/log';
import { startServer } from './startServer';

const port = Number(process.env.PORT ?? 4000);
const host = process.env.HOST ?? '127.0.0.1';
const allowNetwork = process.env.ALLOW_NETWORK === '1';
/** Makes responses as sparse as in the browser tests, to try the app by hand with them. */
const omitEmptyFields = process.env.SPARE_ANSWERS === '1';

startServer({ port, host, allowNetwork, omitEmptyFields }).then(
  ({ http }) => log.info(`\nOpen http://localhost:${(http.address() as AddressInfo).port}\n`),
  (error: NodeJS.ErrnoException) => {
    const isPortTaken = error.code === 'EADDRINUSE';
    log.error(
      isPortTaken ? `Port ${port} is already in use. Stop the program that uses it, or set PORT.` : error.message,
    );
    process.exit(1);
  },
);
