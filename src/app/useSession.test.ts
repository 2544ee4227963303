import { SESSION_STATUS } from '@/platform';
import { type Session, sessionAfter } from './useSession';

const { externalError, success } = SESSION_STATUS;
const known: Session = { state: 'known', status: success };
const secondAttempt: Session = { state: 'asking', attempt: 1 };

test.each<[string, Session, SESSION_STATUS, attempt: number, expected: Session]>([
  [
    'if the latest check fails, the server counts as unreachable',
    secondAttempt,
    externalError,
    1,
    { state: 'unreachable', attempt: 1 },
  ],
  [
    'a failure of an earlier check is ignored while the latest one is pending',
    secondAttempt,
    externalError,
    0,
    secondAttempt,
  ],
  ['a failure of an earlier check is ignored once the session is known', known, externalError, 0, known],
  ['a late success of an earlier check still counts', secondAttempt, success, 0, known],
])('%s', (_case, session, status, attempt, expected) => {
  expect(sessionAfter(session, status, attempt)).toEqual(expected);
});
