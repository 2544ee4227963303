import { useEffect, useState } from 'react';
import { actionCreator, SESSION_STATUS, useOnReconnect } from '@/platform';
import { store } from '@/src/core/store';
import { startupTiming } from './startupTiming';

/** The delays between attempts; the last one repeats. */
const RETRY_DELAYS_MS = [2_000, 4_000, 8_000, 15_000, 30_000];

/** What is known about the session. `attempt` counts the requests to the server, from 0. */
export type Session =
  | { state: 'asking' | 'unreachable'; attempt: number }
  | { state: 'known'; status: Exclude<SESSION_STATUS, SESSION_STATUS.externalError> };

const nextAttempt = (session: Session): Session =>
  session.state === 'known' ? session : { state: 'asking', attempt: session.attempt + 1 };

/** If an earlier attempt fails late, nothing changes: a newer one has succeeded, or is still running. */
export function sessionAfter(session: Session, status: SESSION_STATUS, attempt: number): Session {
  if (status !== SESSION_STATUS.externalError) return { state: 'known', status };
  const isLatest = session.state === 'asking' && session.attempt === attempt;
  return isLatest ? { state: 'unreachable', attempt } : session;
}

const startSession = () =>
  new Promise<SESSION_STATUS>((resolve) => {
    startupTiming.mark('start_session_called');
    store.dispatch(actionCreator.authActions.startSession(resolve));
  });

let firstRequest: Promise<SESSION_STATUS> | undefined;

/** Sends the first request. Called before the first render, so that the response arrives sooner. */
export function requestSession() {
  firstRequest = startSession();
}

/** Asks the server at launch who is signed in, and repeats this until it responds. `retry` asks again immediately. */
export function useSession(): { session: Session; retry: () => void } {
  const [session, setSession] = useState<Session>({ state: 'asking', attempt: 0 });
  const retry = () => setSession(nextAttempt);
  const { state } = session;
  const attempt = session.state === 'known' ? 0 : session.attempt;

  useEffect(() => {
    if (state !== 'asking') return;
    const handleStatus = (status: SESSION_STATUS) => {
      startupTiming.mark('start_session_callback');
      setSession((now) => sessionAfter(now, status, attempt));
    };
    void (firstRequest ?? startSession()).then(handleStatus);
    firstRequest = undefined;
  }, [state, attempt]);

  useEffect(() => {
    if (state !== 'unreachable') return;
    const timer = setTimeout(setSession, RETRY_DELAYS_MS[attempt] ?? RETRY_DELAYS_MS.at(-1), nextAttempt);
    return () => clearTimeout(timer);
  }, [state, attempt]);
  useOnReconnect(() => {
    if (state === 'unreachable') retry();
  });
  return { session, retry };
}
