import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { request } from 'node:http';
import path from 'node:path';
import type { ControlAnswers, ControlCommands } from '../../server/control/contract';

type Answer<Name> = Name extends keyof ControlAnswers ? ControlAnswers[Name] : unknown;

export interface LocalServer {
  /** "localhost:12345" */
  host: string;
  run<Name extends keyof ControlCommands>(name: Name, command: ControlCommands[Name]): Promise<Answer<Name>>;
  /** Until it has ended it keeps Jest's workers from ending. */
  stop(): Promise<void>;
}

const ROOT = path.join(__dirname, '../..');
/** A busy machine takes its time. */
const START_LIMIT_MS = 40_000;
/** For the hook that starts it. */
export const SERVER_WAIT_MS = START_LIMIT_MS + 10_000;

/** It ends with the process that started it, however that one ends. */
const PROGRAM = `process.stdin.once('end', () => process.exit()).resume(); require('./server/main.ts');`;

/** The local server as a process of its own, on a free port. */
export async function startLocalServer(): Promise<LocalServer> {
  const server = spawn(process.execPath, ['--import', 'tsx', '--eval', PROGRAM], {
    cwd: ROOT,
    env: { ...process.env, PORT: '0' },
    // Never this process's own output: a server left behind would hold it open, and Jest would wait for ever.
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

/** A server that does not come up is ended: left alone, it would keep the test run from ending. */
const portOf = (server: ChildProcess) =>
  new Promise<number>((resolve, reject) => {
    const limit = setTimeout(() => server.kill(), START_LIMIT_MS);
    server.stdout?.once('data', (greeting) => {
      clearTimeout(limit);
      resolve(Number(String(greeting).match(/localhost:(\d+)/)?.[1]));
    });
    server.once('exit', (code) => {
      clearTimeout(limit);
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
