import type { Feature } from '../Feature';
import { readJson, requireSession, succeed } from '../http/envelope';
import { CALL_SUPPORT, type CallSupportState } from './callSupportStates';

/** Players can request a call once they have finished this many games. */
const MIN_GAMES = 20;
const FIRST_TICKET = 40_001;
const MAX_DESCRIPTION_LENGTH = 1_500;

const MESSAGES: Partial<Record<CallSupportState, string>> = {
  [CALL_SUPPORT.requested]: 'Our agent will call you within 30 minutes.',
  [CALL_SUPPORT.closedNow]: 'We take requests from 9 am to 9 pm.',
  [CALL_SUPPORT.limitReached]: 'You have used all call backs of today. Please try again tomorrow.',
};

const isComplete = ({ callingNumber, description }: Record<string, unknown>) =>
  /^\d{10}$/.test(String(callingNumber)) &&
  typeof description === 'string' &&
  description.trim() !== '' &&
  description.length <= MAX_DESCRIPTION_LENGTH;

/** Lets regular players ask support to call them back, one request at a time. */
export const callSupportRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const tickets = new Map<number, number>();
  /** Set by a request or by tests: this server neither checks the time of day nor counts the requests. */
  const states = new Map<number, CallSupportState>();
  let lastTicket = FIRST_TICKET - 1;

  const stateOf = (userId: number): CallSupportState => {
    const isRegular = world.finishedGames.of(userId).length >= MIN_GAMES;
    return states.get(userId) ?? (isRegular ? CALL_SUPPORT.open : CALL_SUPPORT.notEligible);
  };
  /** Returns the number of the user's request, and assigns one if it is new. */
  const ticketOf = (userId: number): number => {
    const ticket = tickets.get(userId);
    if (ticket !== undefined) return ticket;
    lastTicket += 1;
    tickets.set(userId, lastTicket);
    return lastTicket;
  };
  const detailsFor = (userId: number) => {
    const state = stateOf(userId);
    return { msg: MESSAGES[state], ...(state === CALL_SUPPORT.requested && { ticketId: ticketOf(userId) }) };
  };

  world.control.on('setCallSupport', ({ userId, state }) => {
    states.set(userId, state);
    if (state !== CALL_SUPPORT.requested) tickets.delete(userId);
  });

  app.get('/api/callSupport/status', signedIn, (_request, response) => {
    const { userId } = response.locals;
    succeed(response, { status: stateOf(userId), data: detailsFor(userId) });
  });

  app.post('/api/callSupport/request/create', readJson, signedIn, (request, response) => {
    // The body names a user too, but only the session says who makes the request.
    const { userId } = response.locals;
    const isOpen = stateOf(userId) === CALL_SUPPORT.open;
    if (!isOpen || !isComplete(request.body ?? {})) {
      const error = isOpen ? 'Enter a 10 digit number and your problem.' : 'You cannot request a call back now.';
      // The app expects the reason in the data of a successful response.
      return void succeed(response, { status: 'failure', error });
    }
    states.set(userId, CALL_SUPPORT.requested);
    succeed(response, { status: 'success', data: detailsFor(userId) });
  });
};
