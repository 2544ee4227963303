import type { RequestHandler } from 'express';

/** Never omitted: the app has no default for these fields, and would misunderstand a response without them. */
const REQUIRED_FIELDS = [
  'success',
  'walletSwitch',
  'transactionList',
  'myGamesList',
  'isWithdrawAllowed',
  'upiValid',
  'statusId',
];

const isEmpty = (value: unknown) => !value || (typeof value === 'object' && Object.keys(value).length === 0);

/** Omits empty fields, for `JSON.stringify`. Entries of a list stay, so that the others keep their index. */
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

/** For tests: responds as many real services do, without fields that are 0, false or empty, and with a greeting. */
export const sparseResponses: RequestHandler = (request, response, next) => {
  // The app falls back on its own defaults for missing settings, so a setting that is off must be sent.
  const isConfiguration = request.originalUrl.startsWith('/api/config-');
  if (!isConfiguration) {
    const sendJson = response.json.bind(response);
    response.json = (body) => sendJson(addGreeting(JSON.parse(JSON.stringify(body, omitEmpty))));
  }
  next();
};
