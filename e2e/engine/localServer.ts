import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { request } from 'node:http';
import path from 'node:path';
import type { ControlCommands, ControlResults } from '../../server/control/contract';

type Answer<Name> = Name extends keyof ControlResults ? ControlResults[Name] : unknown;

export interface LocalServer {
  /** For example "localhost:12345". */
  host: string;
  /** Sends a command to `/control`, the server's API for tests. */
  run<Name extends keyof ControlCommands>(name: Name, command: ControlCommands[Name]): Promise<Answer<Name>>;
  /** Must be called: a running server keeps Jest's workers from exiting. */
  stop(): Promise<void>;
}

const ROOT = path.join(__dirname, '../..');
/** Long enough for a busy machine. */
const START_LIMIT_MS = 40_000;
/** The timeout for the hook that starts the server. */
export const SERVER_WAIT_MS = START_LIMIT_MS + 10_000;

/** The server's program. It exits when its stdin closes, so it never outlives the process that started it. */
const PROGRAM = `process.stdin.once('end', () => process.exit()).resume(); require('./server/main.ts');`;

/** Starts the local server as a separate process, on a free port. */
export async function startLocalServer(): Promise<LocalServer> {
  const server = spawn(process.execPath, ['--import', 'tsx', '--eval', PROGRAM], {
    cwd: ROOT,
    env: { ...process.env, PORT: '0' },
    // Don't inherit this process's output: a server left behind would hold it open, and Jest would wait forever.
    stdio: ['pipe', 'pipe', 'pipe'],
  });
  server.stderr.pipe(process.stderr);
  const port = await portOf(server);
  return {
    host: `localhost:${port}`,
    run: (name, command) => post(port, `/control/${name}`, command),
    stop: async () => {
      const ended = once(server, 'exit');
      if (server.kill()) await ended;
    },
  };
}

/** Resolves with the server's port. Kills a server that doesn't start: it would keep the test run from ending. */
const portOf = (server: ChildProcess) =>
  new Promise<number>((resolve, reject) => {
    const timer = setTimeout(() => server.kill(), START_LIMIT_MS);
    server.stdout?.once('data', (startMessage) => {
      clearTimeout(timer);
      resolve(Number(String(startMessage).match(/localhost:(\d+)/)?.[1]));
    });
    server.once('exit', (code) => {
      clearTimeout(timer);
      reject(new Error(`The local server ended with ${code}`));
    });
  });

const post = <Reply>(port: number, url: string, body: unknown) =>
  new Promise<Reply>((resolve, reject) => {
    const headers = { 'Content-Type': 'application/json' };
    const call = request({ port, path: url, method: 'POST', headers, host: '127.0.0.1' }, async (response) => {
      let text = '';
      for await (const chunk of response) text += chunk;
      if (response.statusCode === 200) resolve(JSON.parse(text));
      else reject(new Error(`${url}: ${response.statusCode} ${text}`));
    });
    call.once('error', reject);
    call.end(JSON.stringify(body));
  });
