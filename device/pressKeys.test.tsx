/** @jest-environment jsdom */
import { act } from 'react';
import './pressKeys.web';

const { Pressable, Text } = jest.requireActual<typeof import('react-native')>('react-native-web');
const { createRoot } = jest.requireActual('react-dom/client');

test('in browsers, Enter presses links and tabs, and the space key only tabs', () => {
  const press = jest.fn();
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  act(() =>
    root.render(
      <>
        <Pressable role="link" onPress={press} />
        <Text role="link" onPress={press} />
        <Pressable role="tab" onPress={press} />
      </>,
    ),
  );
  const pressCounts = (key: string) =>
    [...document.querySelectorAll('[role]')].map((element) => {
      press.mockClear();
      for (const type of ['keydown', 'keyup'])
        act(() => void element.dispatchEvent(new KeyboardEvent(type, { key, bubbles: true })));
      return press.mock.calls.length;
    });
  expect(pressCounts('Enter')).toEqual([1, 1, 1]);
  expect(pressCounts(' ')).toEqual([0, 0, 1]);
});
