import { SESSION_STATUS } from '@/platform';
import { type Session, sessionAfter } from './useSession';

const { externalError, success } = SESSION_STATUS;
const known: Session = { state: 'known', status: success };
const second: Session = { state: 'asking', attempt: 1 };

test.each<[string, Session, SESSION_STATUS, number, Session]>([
  ['the latest question fails', second, externalError, 1, { state: 'unreachable', attempt: 1 }],
  ['an earlier one fails while the latest waits', second, externalError, 0, second],
  ['an earlier one fails after the latest was answered', known, externalError, 0, known],
  ['an earlier one is answered after all', second, success, 0, known],
])('%s', (_case, session, status, attempt, expected) => {
  expect(sessionAfter(session, status, attempt)).toEqual(expected);
});
