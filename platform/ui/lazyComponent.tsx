import { type ComponentType, type FunctionComponent, useEffect, useState } from 'react';
import { onReconnect } from '@/device/onReconnect';
import { reloadOutdatedPage } from '@/device/reloadOutdatedPage';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { loadEnglish } from '@/platform/i18n/languagesJson';
import { afterFirstView } from './firstView';

/** The last delay repeats. */
const RETRY_DELAYS_MS = [2_000, 5_000, 15_000, 60_000];

interface Options {
  /** Whether the page may be reloaded now. After an update, only a new page can load the code. */
  mayReload?: () => boolean;
  /** The app opens with this component, so it only uses the texts of `englishAtStart`. */
  isAtStart?: boolean;
  /** Shown beside the app's first view, and loaded after it. Retries automatically, as it has no retry button. */
  isBeside?: boolean;
}

type Retry = { retry?: () => void };
type State = 'waiting' | 'failed' | 'loaded';

type LazyComponent<Props> = FunctionComponent<Props> & { preload: () => Promise<void> };

/**
 * Creates a component whose code is loaded on first use, or earlier with `preload`. `Waiting` is rendered in the
 * meantime. If loading fails, `Waiting` gets a `retry` function, and a returning connection also triggers a retry.
 */
export function lazyComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Waiting: ComponentType<Props & Retry>,
  { mayReload = mayInterrupt, isAtStart = false, isBeside = false }: Options = {},
): LazyComponent<Props> {
  let Loaded: ComponentType<Props> | undefined;
  let tries = 0;
  const fetch = async () => {
    if (Loaded) return;
    if (isBeside) await afterFirstView();
    tries += 1;
    const [component] = await Promise.all([load(), isAtStart ? undefined : loadEnglish()]);
    Loaded = component;
  };

  function Lazy(props: Props) {
    const [state, setState] = useState<State>(Loaded ? 'loaded' : 'waiting');
    useEffect(() => {
      if (state !== 'waiting') return;
      let isMounted = true;
      const settle = (next: State) => isMounted && setState(next);
      fetch().then(
        () => settle('loaded'),
        (error) => {
          reportError(error, 'load');
          settle('failed');
          void reloadOutdatedPage(() => mayReload());
        },
      );
      return () => {
        isMounted = false;
      };
    }, [state]);
    useEffect(() => {
      if (state !== 'failed') return;
      const retry = () => setState('waiting');
      const stop = onReconnect(retry);
      const delay = RETRY_DELAYS_MS[tries - 1] ?? RETRY_DELAYS_MS.at(-1);
      const timer = isBeside ? setTimeout(retry, delay) : undefined;
      return () => {
        stop();
        clearTimeout(timer);
      };
    }, [state]);
    if (Loaded) return <Loaded {...props} />;
    return <Waiting {...props} retry={state === 'failed' ? () => setState('waiting') : undefined} />;
  }
  // A failure is shown when the component is rendered.
  Lazy.preload = () => fetch().catch(() => {});
  return Lazy;
}
