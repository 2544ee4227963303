import { useEffect, useState } from 'react';
import { actionCreator, SESSION_STATUS, useConnectionBack } from '@/platform';
import { store } from '@/src/core/store';
import { startRecord } from './startRecord';

/** The waits between the attempts; the last one repeats. */
const RETRY_DELAYS_MS = [2_000, 4_000, 8_000, 15_000, 30_000];

export type Session =
  | { state: 'asking' | 'unreachable'; attempt: number }
  | { state: 'known'; status: Exclude<SESSION_STATUS, SESSION_STATUS.externalError> };

const askAgain = (session: Session): Session =>
  session.state === 'known' ? session : { state: 'asking', attempt: session.attempt + 1 };

/** An early question that fails late changes nothing: a newer one has its answer, or still waits for it. */
export function sessionAfter(session: Session, status: SESSION_STATUS, attempt: number): Session {
  if (status !== SESSION_STATUS.externalError) return { state: 'known', status };
  const isLatest = session.state === 'asking' && session.attempt === attempt;
  return isLatest ? { state: 'unreachable', attempt } : session;
}

const ask = () =>
  new Promise<SESSION_STATUS>((resolve) => {
    startRecord.mark('start_session_called');
    store.dispatch(actionCreator.authActions.startSession(resolve));
  });

let asked: Promise<SESSION_STATUS> | undefined;

/** Before the first view is drawn, so that nobody waits for the answer after it. */
export function askForSession() {
  asked = ask();
}

/** Asks the server who is signed in, until it answers. `retry` asks at once. */
export function useSession(): { session: Session; retry: () => void } {
  const [session, setSession] = useState<Session>({ state: 'asking', attempt: 0 });
  const retry = () => setSession(askAgain);
  const { state } = session;
  const attempt = session.state === 'known' ? 0 : session.attempt;

  useEffect(() => {
    if (state !== 'asking') return;
    const answer = (status: SESSION_STATUS) => {
      startRecord.mark('start_session_callback');
      setSession((now) => sessionAfter(now, status, attempt));
    };
    void (asked ?? ask()).then(answer);
    asked = undefined;
  }, [state, attempt]);

  useEffect(() => {
    if (state !== 'unreachable') return;
    const timer = setTimeout(setSession, RETRY_DELAYS_MS[attempt] ?? RETRY_DELAYS_MS.at(-1), askAgain);
    return () => clearTimeout(timer);
  }, [state, attempt]);
  useConnectionBack(() => {
    if (state === 'unreachable') retry();
  });
  return { session, retry };
}
