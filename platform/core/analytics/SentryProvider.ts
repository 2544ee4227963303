import { onUncaughtError } from '@/device/uncaughtErrors';
import { currentRoute } from '../navigation';
import { atLogout } from '../session/atLogout';
import { keepLastEvents, sendEvent } from './eventOutbox';

let build: Record<string, string> = {};
let userId: string | undefined;
atLogout(() => {
  userId = undefined;
});

/** Tells the developers of a failure that the user need not hear of. */
export function reportError(error: unknown, where?: string) {
  const { name, message, stack } = error instanceof Error ? error : new Error(String(error));
  sendEvent('errors', name, { message, stack, where, route: currentRoute(), userId, ...build });
}

export const SentryProvider = {
  /** From here on, uncaught errors are reported as well. */
  init(environment: string, release: string, dist: string) {
    build = { environment, release, dist };
    onUncaughtError((error, isFatal) => {
      reportError(error, 'uncaught');
      if (isFatal) keepLastEvents();
    });
  },
  setUser(id: string) {
    userId = id;
  },
};
