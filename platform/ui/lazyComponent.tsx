import { type ComponentType, type FunctionComponent, useEffect, useState } from 'react';
import { reloadOutdatedPage } from '@/device/reloadOutdatedPage';
import { retryOnReturn } from '@/device/retryOnReturn';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { loadEnglish } from '@/platform/i18n/languagesJson';
import { afterFirstView } from './firstView';

/** How long a deferred component waits before each retry. The last delay repeats. */
const RETRY_DELAYS_MS = [2_000, 5_000, 15_000, 60_000];

interface Options {
  /** Whether the page may be reloaded now. In a browser, loading can fail if it was opened before an update. */
  mayReload?: () => boolean;
  /** For components with which the app opens. They only use the texts of `englishAtStart`, so no others are loaded. */
  isAtStart?: boolean;
  /** For extras such as banners, which show no retry button: loads after the first view, and retries on a timer. */
  isDeferred?: boolean;
}

type RetryProps = { retry?: () => void };
type LoadState = 'loading' | 'failed' | 'loaded';

type LazyComponent<Props> = FunctionComponent<Props> & { preload: () => Promise<void> };

/**
 * Creates a component whose code is loaded on first use, or earlier with `preload`. Until then, `Placeholder` is
 * rendered with the same props. After a failure it also gets a `retry` function; a returning connection retries too.
 */
export function lazyComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder: ComponentType<Props & RetryProps>,
  { mayReload = mayInterrupt, isAtStart = false, isDeferred = false }: Options = {},
): LazyComponent<Props> {
  let Loaded: ComponentType<Props> | undefined;
  let attempts = 0;
  const loadOnce = async () => {
    if (Loaded) return;
    if (isDeferred) await afterFirstView();
    attempts += 1;
    const [component] = await Promise.all([load(), isAtStart ? undefined : loadEnglish()]);
    Loaded = component;
  };

  function Lazy(props: Props) {
    const [state, setState] = useState<LoadState>(Loaded ? 'loaded' : 'loading');
    useEffect(() => {
      if (state !== 'loading') return;
      let isMounted = true;
      const finish = (result: LoadState) => isMounted && setState(result);
      loadOnce().then(
        () => finish('loaded'),
        (error) => {
          reportError(error, 'load');
          finish('failed');
          void reloadOutdatedPage(() => mayReload());
        },
      );
      return () => {
        isMounted = false;
      };
    }, [state]);
    useEffect(() => {
      if (state !== 'failed') return;
      const retry = () => setState('loading');
      const stopListening = retryOnReturn(retry);
      const delay = RETRY_DELAYS_MS[attempts - 1] ?? RETRY_DELAYS_MS.at(-1);
      const timer = isDeferred ? setTimeout(retry, delay) : undefined;
      return () => {
        stopListening();
        clearTimeout(timer);
      };
    }, [state]);
    if (Loaded) return <Loaded {...props} />;
    return <Placeholder {...props} retry={state === 'failed' ? () => setState('loading') : undefined} />;
  }
  // Ignores a failure: the component loads again when it is rendered.
  Lazy.preload = () => loadOnce().catch(() => {});
  return Lazy;
}
