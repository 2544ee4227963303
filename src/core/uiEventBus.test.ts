/*
 * Checks the event bus's promises about order, removal during an emit and repeated registration.
 * Both tests share one bus whose listeners outlive a test, so each uses an event of its own.
 */
import { uiEventBus } from './uiEventBus';

test('listeners run synchronously and in order, and each registration is independent', () => {
  const calls: string[] = [];
  const addedTwice = ({ startDelay }: { startDelay: number }) => calls.push(`added twice ${startDelay}`);
  const removeItself = uiEventBus.on('START_COUNTDOWN', () => {
    calls.push('removes itself');
    // Runs in the middle of the emit. As emit goes through a copy of the list, the next listener
    // isn't skipped.
    removeItself();
  });
  uiEventBus.on('START_COUNTDOWN', addedTwice);
  uiEventBus.on('START_COUNTDOWN', addedTwice);
  uiEventBus.emit('START_COUNTDOWN', { startDelay: 3 });
  expect(calls).toEqual(['removes itself', 'added twice 3', 'added twice 3']);

  uiEventBus.removeListener('START_COUNTDOWN', addedTwice);
  uiEventBus.emit('START_COUNTDOWN', { startDelay: 4 });
  expect(calls.slice(3)).toEqual(['added twice 4']);
});

test('the 36th listener still receives events, with a single warning', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const listener = jest.fn();
  // The warning comes when a listener joins a list of 35, so here just the last round triggers it.
  for (let count = 0; count < 36; count++) uiEventBus.on('AUTO_ROLL_ENABLED', listener);
  uiEventBus.emit('AUTO_ROLL_ENABLED');
  expect(listener).toHaveBeenCalledTimes(36);
  expect(warn).toHaveBeenCalledTimes(1);
});
