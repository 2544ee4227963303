import type { RequestHandler } from 'express';
import { sidOf } from '../accounts/sessions';
import type { World } from '../world';
import type { ControlCommands } from './contract';

type Answer = ControlCommands['answer'] & { left: number };

/** Sends the responses that a test has set in place of the real ones. */
export function mockResponses(world: World): RequestHandler {
  let answers: Answer[] = [];
  world.control.on('answer', (answer) => {
    answers.push({ ...answer, left: answer.times ?? 1 });
  });
  world.control.on('clearAnswers', () => {
    answers = [];
  });
  return (request, response, next) => {
    const userId = world.sessions.userOf(sidOf(request));
    const answer = answers.find(({ method, path, userId: user, left }) => {
      const isPath = path.endsWith('*') ? request.path.startsWith(path.slice(0, -1)) : request.path === path;
      return isPath && left > 0 && (!method || method === request.method) && (user === undefined || user === userId);
    });
    if (!answer) return next();
    answer.left -= 1;
    if (answer.silent) return;
    setTimeout(() => {
      if (answer.status === undefined && answer.body === undefined) next();
      else response.status(answer.status ?? 200).json(answer.body ?? {});
    }, answer.delayMs ?? 0);
  };
}
