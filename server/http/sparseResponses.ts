import type { RequestHandler } from 'express';

/** The app has no default for these fields: without them, a successful response would mean something else. */
const REQUIRED_FIELDS = [
  'success',
  'walletSwitch',
  'transactionList',
  'myGamesList',
  'offers',
  'isWithdrawAllowed',
  'upiValid',
  'statusId',
];

const isEmpty = (value: unknown) => !value || (typeof value === 'object' && Object.keys(value).length === 0);

/** Entries of a list are always kept, so that the others keep their index. */
function omitEmpty(this: unknown, name: string, value: unknown) {
  const isOptional = name !== '' && !Array.isArray(this) && !REQUIRED_FIELDS.includes(name);
  return isOptional && isEmpty(value) ? undefined : value;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const GREETING = { message: 'Have a nice day' };

/**
 * Adds a friendly message to successful responses, which the app must not show as an error. If `data` is a list or a
 * text, there is no room for one in it; missing data becomes an object with the message.
 */
function addGreeting(body: unknown): unknown {
  if (!isRecord(body) || !isRecord(body.status) || !body.status.success) return body;
  const { data = {} } = body;
  return { ...GREETING, ...body, data: isRecord(data) ? { ...GREETING, ...data } : data };
}

/** Responds the way many services do: fields that are 0, false or empty are left out, and successes carry a message. */
export const sparseResponses: RequestHandler = (request, response, next) => {
  const isConfiguration = request.originalUrl.startsWith('/api/config-');
  if (!isConfiguration) {
    const answer = response.json.bind(response);
    response.json = (body) => answer(addGreeting(JSON.parse(JSON.stringify(body, omitEmpty))));
  }
  next();
};
