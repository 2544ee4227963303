/** @jest-environment jsdom */
import { act } from 'react';
import './pressKeys.web';

const { Pressable, Text } = jest.requireActual<typeof import('react-native')>('react-native-web');
const { createRoot } = jest.requireActual('react-dom/client');
// jsdom lacks it.
document.elementFromPoint = () => null;

test('in browsers, Enter presses links, tabs and cards, and the space key only tabs and cards', () => {
  const press = jest.fn();
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  act(() =>
    root.render(
      <>
        <Pressable role="link" onPress={press} />
        <Text role="link" onPress={press} />
        <Pressable role="tab" onPress={press} />
        <Pressable accessibilityRole="none" onPress={press} />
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
  expect(pressCounts('Enter')).toEqual([1, 1, 1, 1]);
  expect(pressCounts(' ')).toEqual([0, 0, 1, 1]);
});

test('in browsers, arrow keys move the focus among radio buttons, and leave fields and tabs alone', () => {
  document.body.innerHTML =
    '<div role="radiogroup"><div role="radio" tabindex="0">1</div><div role="radio" tabindex="-1">2</div></div><input>' +
    '<div role="tablist"><div role="tab" tabindex="0">All</div><div role="tab" tabindex="0">Fast</div></div>';
  Element.prototype.scrollIntoView = jest.fn();
  const press = (key: string) => {
    const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
    document.activeElement?.dispatchEvent(event);
    return [document.activeElement?.textContent, event.defaultPrevented];
  };
  document.querySelector<HTMLElement>('[role=radio]')?.focus();
  expect(press('ArrowDown')).toEqual(['2', true]);
  expect(press('ArrowRight')).toEqual(['2', true]);
  expect(press('ArrowUp')).toEqual(['1', true]);
  document.querySelector('input')?.focus();
  expect(press('ArrowUp')).toEqual(['', false]);
  // After a click on a tab, the arrow keys scroll what is below it.
  document.querySelector<HTMLElement>('[role=tab]')?.focus();
  expect(press('ArrowDown')).toEqual(['All', false]);
});

test.each(['button', 'input'])('in browsers, holding the Enter key down counts only once for a %s', (name) => {
  document.body.innerHTML = `<${name}>`;
  const isIgnored = (repeat: boolean) => {
    const event = new KeyboardEvent('keydown', { key: 'Enter', repeat, bubbles: true, cancelable: true });
    return !document.querySelector(name)?.dispatchEvent(event);
  };
  expect([false, true].map(isIgnored)).toEqual([false, true]);
});

test('in browsers, the Tab key shows all of what it reaches, but Ctrl+Tab from another tab scrolls nothing', () => {
  jest.useFakeTimers();
  const scrollIntoView = jest.fn();
  Element.prototype.scrollIntoView = scrollIntoView;
  const scrollsOn = (type: string) => {
    scrollIntoView.mockClear();
    document.body.dispatchEvent(new KeyboardEvent(type, { key: 'Tab', bubbles: true }));
    jest.runAllTimers();
    return scrollIntoView.mock.calls.length > 0;
  };
  // After Ctrl+Tab, the new tab only gets the "keyup".
  expect(['keydown', 'keyup'].map(scrollsOn)).toEqual([true, false]);
});
