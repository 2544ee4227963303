/** @jest-environment jsdom */
import { act } from 'react';
import { readPageTitle, useFocusWhileOpen } from './screenReader.web';

const { Pressable, Text, View } = jest.requireActual<typeof import('react-native')>('react-native-web');
const { createRoot } = jest.requireActual('react-dom/client');

const Dialog = ({ heading }: { heading?: string }) => (
  <View ref={useFocusWhileOpen()}>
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
    expect(document.activeElement?.getAttribute('aria-label')).toBe(heading ?? 'The app closes.');
    act(() => root.render(null));
    expect(document.activeElement).toBe(button);
  }
});

test('in browsers, the title of a new page is read, unless a field has the focus', () => {
  jest.useFakeTimers();
  // jsdom computes no layout.
  const offsetParent = {
    get(this: Element) {
      return this.matches('body, [hidden] *') ? null : document.body;
    },
  };
  Object.defineProperties(HTMLElement.prototype, { offsetParent });
  document.body.innerHTML = '<p hidden><b role="heading">Home</b></p><b role="heading">Wallet</b><input>';
  readPageTitle();
  jest.runAllTimers();
  expect(document.activeElement?.textContent).toBe('Wallet');
  document.querySelector('input')?.focus();
  readPageTitle();
  jest.runAllTimers();
  expect(document.activeElement?.matches('input')).toBe(true);
});
