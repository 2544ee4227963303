/** @jest-environment jsdom */
import { act } from 'react';
import { focusPage, useFocusWhileOpen } from './screenReader.web';

const { Pressable, Text, View } = jest.requireActual<typeof import('react-native')>('react-native-web');
const { createRoot } = jest.requireActual('react-dom/client');

const Dialog = ({ heading }: { heading?: string }) => (
  <View ref={useFocusWhileOpen('next')}>
    <Pressable role="button">
      <Text>Close</Text>
    </Pressable>
    <Text>The app closes.</Text>
    {heading && <Text role="heading">{heading}</Text>}
  </View>
);

test('in browsers, a dialog has the focus until it closes, and the name of its heading or first text', () => {
  const button = document.body.appendChild(document.createElement('button'));
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  button.focus();
  for (const heading of ['Exit', undefined]) {
    act(() => root.render(<Dialog heading={heading} />));
    const dialog = document.activeElement;
    expect(dialog?.getAttribute('aria-label')).toBe(heading ?? 'The app closes.');
    // A click on a text takes the focus away, so that the arrow keys scroll.
    dialog?.querySelector('[dir]')?.dispatchEvent(new Event('mousedown', { bubbles: true }));
    expect(dialog?.matches('[tabindex]')).toBe(false);
    act(() => root.render(null));
    expect(document.activeElement).toBe(button);
  }
  // After a tap, a field that gets the focus again would open the phone's keyboard.
  window.dispatchEvent(new Event('pointerdown'));
  document.body.appendChild(document.createElement('input')).focus();
  act(() => root.render(<Dialog />));
  act(() => root.render(null));
  expect(document.activeElement).toBe(document.body);
});

test('in browsers, a closed dialog that had nothing to return the focus to passes it on, but only after a key', () => {
  document.body.innerHTML = '<button id="next"></button>';
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  for (const [input, focusedId] of [
    ['pointerdown', ''],
    ['keydown', 'next'],
  ] as const) {
    act(() => root.render(<Dialog />));
    window.dispatchEvent(new Event(input));
    act(() => root.render(null));
    expect(document.activeElement?.id).toBe(focusedId);
  }
});

test('in browsers, the focus goes to the title of a new page, unless a field has it, and back to what opened the page', () => {
  jest.useFakeTimers();
  // jsdom computes no layout.
  const getClientRects = function (this: Element) {
    return this.closest('[hidden]') ? [] : [{}];
  };
  Object.assign(HTMLElement.prototype, { getClientRects });
  document.body.innerHTML =
    '<p><b role="heading">Home</b><button>Open</button></p><p hidden><b role="heading">Wallet</b><input></p>';
  const [home, wallet] = [...document.querySelectorAll('p')];
  const changePage = (isWallet: boolean) => {
    home?.toggleAttribute('hidden', isWallet);
    wallet?.toggleAttribute('hidden', !isWallet);
    focusPage();
    jest.runAllTimers();
    return document.activeElement;
  };
  window.dispatchEvent(new Event('keydown'));
  document.querySelector('button')?.focus();
  expect(changePage(true)?.textContent).toBe('Wallet');
  expect(changePage(false)?.textContent).toBe('Open');
  document.querySelector('input')?.focus();
  expect(changePage(true)?.matches('input')).toBe(true);
  document.querySelector('input')?.blur();
  // A click takes the focus away, and a pressed button may lose it while it works.
  for (const input of ['pointerdown', 'keydown']) {
    focusPage();
    jest.advanceTimersByTime(100);
    expect(document.activeElement?.textContent).toBe('Wallet');
    window.dispatchEvent(new Event(input));
    (document.activeElement as HTMLElement).blur();
    jest.runAllTimers();
    expect(document.activeElement).toBe(document.body);
  }
});
