import { isInForeground, onAppState } from '@/device/appState';
import { onReachability } from '@/device/reachability';
import { mayInterrupt, onActivityChange } from '@/platform/core/dialogs/mayInterrupt';

/**
 * Resolves as soon as the app may download a large file: it is online, in the foreground (otherwise Android would stop
 * the download) and not in a match or payment. The returned controller aborts when that is no longer the case.
 */
export function whenDownloadAllowed(): Promise<AbortController> {
  return new Promise((resolve) => {
    const controller = new AbortController();
    let isOnline = false;
    let hasStarted = false;
    const check = () => {
      const isAllowed = isOnline && isInForeground() && mayInterrupt();
      if (isAllowed) {
        hasStarted = true;
        resolve(controller);
      } else if (hasStarted) {
        for (const stop of subscriptions) stop();
        controller.abort();
      }
    };
    const subscriptions = [onAppState(check), onActivityChange(check)];
    subscriptions.push(
      onReachability((isReachable) => {
        // The phone may not know yet (null). The download then just tries.
        isOnline = isReachable !== false;
        check();
      }),
    );
  });
}
