import type { ErrorRequestHandler } from 'express';
import { log } from '@/protocol/log';

/** A body that cannot be read is the sender's fault; anything else is ours, and only our own log hears why. */
export const answerErrors: ErrorRequestHandler = (error, request, response, next) => {
  if (response.headersSent) return next(error);
  const status = error?.status >= 400 && error.status < 500 ? error.status : 500;
  if (status === 500) log.error(error);
  const answer = () =>
    response.status(status).json({ error: status === 500 ? 'Something went wrong.' : 'This request cannot be read.' });
  // Who still sends hears no answer.
  if (request.readableEnded) answer();
  else request.resume().once('end', answer);
};
