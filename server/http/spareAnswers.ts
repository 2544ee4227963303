import type { RequestHandler } from 'express';

/** The app can't know these otherwise: without them a good answer would say something else, or nothing. */
const ALWAYS_TOLD = [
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

/** An entry of a list keeps its place, whatever it is. */
function spare(this: unknown, name: string, value: unknown) {
  const mayMiss = name !== '' && !Array.isArray(this) && !ALWAYS_TOLD.includes(name);
  return mayMiss && isEmpty(value) ? undefined : value;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const GREETING = { message: 'Have a nice day' };

/** A friendly word is no reason, and nothing to be shown. A list or a text has no place for one, an empty one makes it. */
function greet(body: unknown): unknown {
  if (!isRecord(body) || !isRecord(body.status) || !body.status.success) return body;
  const { data = {} } = body;
  return { ...GREETING, ...body, data: isRecord(data) ? { ...GREETING, ...data } : data };
}

/** Answers as many a service writes them: what is 0, false or empty is left out, and the good ones greet. */
export const spareAnswers: RequestHandler = (request, response, next) => {
  const isConfiguration = request.originalUrl.startsWith('/api/config-');
  if (!isConfiguration) {
    const answer = response.json.bind(response);
    response.json = (body) => answer(greet(JSON.parse(JSON.stringify(body, spare))));
  }
  next();
};
