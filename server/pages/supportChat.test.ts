/** @jest-environment jsdom */
import { supportChat } from './supportChat';

// What the player writes, and a part of the answer.
test.each([
  ['Close my account and return my deposit', 'To close your account'],
  ['I was charged twice for one payment', 'If you have paid twice'],
  ['How do I get my deposit back?', 'want a deposit back'],
  ['₹500 debited but not added', 'If money has left your bank'],
  ['Where is my withdrawal?', 'Most withdrawals'],
  ['Why was GST deducted?', 'a deposit includes 28% GST'],
  ['My entry fee was deducted', 'The Buy-In is taken when'],
  ['I was disconnected and lost my buy-in', 'Open the app again'],
  ['How do I add cash?', 'In My Wallet'],
])('the support chat answers "%s"', (message, answer) => {
  jest.useFakeTimers();
  Element.prototype.scrollIntoView = () => {};
  document.documentElement.innerHTML = supportChat(false);
  // A script that is set as text does not run by itself.
  new Function(document.querySelector('script')?.textContent ?? '')();
  const field = document.querySelector('input');
  if (field) field.value = message;
  document.querySelector('form')?.dispatchEvent(new Event('submit', { cancelable: true }));
  jest.runAllTimers();
  expect(document.getElementById('messages')?.lastChild?.textContent).toContain(answer);
});
