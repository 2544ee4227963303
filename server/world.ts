import { Accounts } from './accounts/accounts';
import { Sessions } from './accounts/sessions';
import { type Clock, WorldClock } from './clock';
import { Control } from './control/control';
import { Ledger } from './ledger/ledger';
import { Logs } from './logs/logs';
import { SocketHub } from './sockets/socketHub';

/** All that the server knows, in memory. Each run begins with an empty one. */
export interface World {
  clock: Clock;
  accounts: Accounts;
  sessions: Sessions;
  ledger: Ledger;
  logs: Logs;
  control: Control;
  sockets: SocketHub;
}

export function createWorld(): World {
  const clock = new WorldClock();
  const logs = new Logs(clock);
  const control = new Control();
  control.on('moveClock', ({ offsetMs }) => clock.move(offsetMs));
  return {
    clock,
    accounts: new Accounts(),
    sessions: new Sessions(),
    ledger: new Ledger(clock),
    logs,
    control,
    sockets: new SocketHub(control),
  };
}
