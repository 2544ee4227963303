import { deviceInfo } from '@/device/deviceInfo';
import { inBrowser } from '@/device/system';
import { onUncaughtError } from '@/device/uncaughtErrors';
import { currentRoute } from '../navigation';
import { atLogout } from '../session/atLogout';
import { sendEvent, sendEventsBeforeCrash } from './eventOutbox';

/** The build and the phone. */
let source: Record<string, string> = {};
let userId: string | undefined;
atLogout(() => {
  userId = undefined;
});

/** Reports an error to the developers. The user sees nothing of it. `where`: the part of the app that failed. */
export function reportError(error: unknown, where?: string) {
  const { name, message, stack } = error instanceof Error ? error : new Error(String(error));
  sendEvent('errors', name, { message, stack, where, route: currentRoute(), userId, ...source });
}

/** Error reports. To send one, call `reportError`. */
export const SentryProvider = {
  /** Sets what all reports contain, and starts reporting uncaught errors. */
  init(environment: string, release: string, dist: string) {
    const { manufacturer, model, osVersion } = deviceInfo();
    source = { environment, release, dist, ...(!inBrowser && { manufacturer, model, osVersion }) };
    onUncaughtError((error, isFatal) => {
      // When React recovers from an error while rendering, it reports one of its own, with the original as its cause.
      const hasCause = error instanceof Error && error.cause instanceof Error;
      reportError(hasCause ? error.cause : error, 'uncaught');
      return isFatal ? sendEventsBeforeCrash() : undefined;
    });
  },
  setUser(id: string) {
    userId = id;
  },
};
