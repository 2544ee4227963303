import type { ErrorRequestHandler } from 'express';
import { log } from '@/protocol/log';

/** An unreadable body is the client's error (4xx). Any other is the server's, whose details only go to the log. */
export const errorHandler: ErrorRequestHandler = (error, request, response, next) => {
  if (response.headersSent) return next(error);
  const status = error?.status >= 400 && error.status < 500 ? error.status : 500;
  if (status === 500) log.error(error);
  const respond = () =>
    response.status(status).json({ error: status === 500 ? 'Something went wrong.' : 'This request cannot be read.' });
  // Wait for the end of the request: a client that is still sending would not receive the response.
  if (request.readableEnded) respond();
  else request.resume().once('end', respond);
};
