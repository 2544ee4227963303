import type { APIRequestContext } from '@playwright/test';
import type { ControlAnswers, ControlCommands, LoggedEvent, LoggedRequest } from '../server/control/contract';

// biome-ignore lint/suspicious/noExplicitAny: the other commands answer little, and say it in the contract.
type Answer<N> = N extends keyof ControlAnswers ? ControlAnswers[N] : any;

/** The local server's levers and logs, for the browser tests. */
export function controlOf(request: APIRequestContext) {
  return {
    run: async <N extends keyof ControlCommands>(name: N, command: ControlCommands[N]): Promise<Answer<N>> => {
      const response = await request.post(`/control/${name}`, { data: command });
      if (!response.ok()) throw new Error(`/control/${name}: ${await response.text()}`);
      return response.json();
    },
    requests: async (): Promise<LoggedRequest[]> => (await request.get('/control/requests')).json(),
    events: async (): Promise<LoggedEvent[]> => (await request.get('/control/events')).json(),
  };
}
