import type { APIRequestContext } from '@playwright/test';
import type { ControlCommands, LoggedEvent, LoggedRequest } from '../server/control/contract';

/** The local server's levers and logs, for the browser tests. */
export function controlOf(request: APIRequestContext) {
  return {
    run: async <N extends keyof ControlCommands>(name: N, command: ControlCommands[N]) => {
      const response = await request.post(`/control/${name}`, { data: command });
      if (!response.ok()) throw new Error(`/control/${name}: ${await response.text()}`);
      return response.json();
    },
    requests: async (): Promise<LoggedRequest[]> => (await request.get('/control/requests')).json(),
    events: async (): Promise<LoggedEvent[]> => (await request.get('/control/events')).json(),
  };
}
