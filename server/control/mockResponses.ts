import type { RequestHandler } from 'express';
import { sidOf } from '../accounts/sessions';
import type { World } from '../world';
import type { ControlCommands } from './contract';

type MockResponse = ControlCommands['answer'] & { usesLeft: number };

/** Answers requests with the mock responses that a test has set with the command `answer`; passes on all others. */
export function mockResponses(world: World): RequestHandler {
  let mocks: MockResponse[] = [];
  world.control.on('answer', (answer) => {
    mocks.push({ ...answer, usesLeft: answer.times ?? 1 });
  });
  world.control.on('clearAnswers', () => {
    mocks = [];
  });
  return (request, response, next) => {
    const senderId = world.sessions.userOf(sidOf(request));
    const mock = mocks.find(({ method, path, userId, usesLeft }) => {
      const isPath = path.endsWith('*') ? request.path.startsWith(path.slice(0, -1)) : request.path === path;
      const isMethod = !method || method === request.method;
      const isUser = userId === undefined || userId === senderId;
      return usesLeft > 0 && isPath && isMethod && isUser;
    });
    if (!mock) return next();
    mock.usesLeft -= 1;
    if (mock.silent) return;
    setTimeout(() => {
      const isOnlyDelayed = mock.status === undefined && mock.body === undefined;
      if (isOnlyDelayed) next();
      else response.status(mock.status ?? 200).json(mock.body ?? {});
    }, mock.delayMs ?? 0);
  };
}
