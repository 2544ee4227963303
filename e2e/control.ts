import type { APIRequestContext } from '@playwright/test';
import type { ControlCommands, ControlResults, LoggedEvent, LoggedRequest } from '../server/control/contract';

// biome-ignore lint/suspicious/noExplicitAny: the contract does not type the results of all commands.
type Result<N> = N extends keyof ControlResults ? ControlResults[N] : any;

/** Controls the local server, and reads its logs. `server/control/contract.ts` explains the commands. */
export function controlOf(request: APIRequestContext) {
  return {
    run: async <N extends keyof ControlCommands>(name: N, command: ControlCommands[N]): Promise<Result<N>> => {
      const response = await request.post(`/control/${name}`, { data: command });
      if (!response.ok()) throw new Error(`/control/${name}: ${await response.text()}`);
      return response.json();
    },
    requests: async (): Promise<LoggedRequest[]> => (await request.get('/control/requests')).json(),
    events: async (): Promise<LoggedEvent[]> => (await request.get('/control/events')).json(),
  };
}
