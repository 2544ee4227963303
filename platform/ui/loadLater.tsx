import { type ComponentType, type FunctionComponent, useEffect, useState } from 'react';
import { onConnectionBack } from '@/device/connectionBack';
import { renewOldPage } from '@/device/renewOldPage';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { loadEnglish } from '@/platform/i18n/languagesJson';
import { afterFirstView } from './firstView';

/** The last one repeats. */
const RETRY_DELAYS_MS = [2_000, 5_000, 15_000, 60_000];

interface Options {
  /** After an update only a new page may have it: tells whether the player can be given one now. */
  mayRenew?: () => boolean;
  /** The app opens with it, so it takes only texts that are there from the start. */
  isAtStart?: boolean;
  /** Stands beside the app's first view, and lets that come first. Nobody can press "Retry" there: it does so itself. */
  isBeside?: boolean;
}

type Retry = { retry?: () => void };
type State = 'waiting' | 'failed' | 'loaded';

type LoadedLater<Props> = FunctionComponent<Props> & { preload: () => Promise<void> };

/**
 * A component whose code comes with its first use, or ahead of it by `preload`. Until then `Waiting` stands in its
 * place; when the code does not come, `Waiting` is given `retry`, and a connection that is back tries by itself.
 */
export function loadLater<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Waiting: ComponentType<Props & Retry>,
  { mayRenew = mayInterrupt, isAtStart = false, isBeside = false }: Options = {},
): LoadedLater<Props> {
  let Loaded: ComponentType<Props> | undefined;
  let tries = 0;
  const fetch = async () => {
    if (Loaded) return;
    if (isBeside) await afterFirstView();
    tries += 1;
    const [component] = await Promise.all([load(), isAtStart ? undefined : loadEnglish()]);
    Loaded = component;
  };

  function Later(props: Props) {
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
          void renewOldPage(() => mayRenew());
        },
      );
      return () => {
        isMounted = false;
      };
    }, [state]);
    useEffect(() => {
      if (state !== 'failed') return;
      const retry = () => setState('waiting');
      const stop = onConnectionBack(retry);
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
  // Where it fails, the first drawing says so.
  Later.preload = () => fetch().catch(() => {});
  return Later;
}
