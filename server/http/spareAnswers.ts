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

/** Answers as many a service writes them: what is 0, false or empty is left out. */
export const spareAnswers: RequestHandler = (request, response, next) => {
  const isConfiguration = request.originalUrl.startsWith('/api/config-');
  if (!isConfiguration) {
    const answer = response.json.bind(response);
    response.json = (body) => answer(JSON.parse(JSON.stringify(body, spare)));
  }
  next();
};
