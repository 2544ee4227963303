import { chatLink, mobileOf } from './remind';

test.each([
  ['9876543210', '9876543210'],
  ['+91 98765 43210', '9876543210'],
  ['09876543210', '9876543210'],
  ['Player1', undefined],
  ['98765XXXXX', undefined], // a masked number
])('the mobile number in "%s" is %s', (display, mobile) => {
  expect(mobileOf(display)).toBe(mobile);
});

test('the WhatsApp link contains the whole reminder, whatever characters are in it', () => {
  const message = 'Play & win ₹100 #now https://go.test/?link=a&efr=1';
  const link = new URL(chatLink('9876543210', message));
  expect(link.searchParams.get('text')).toBe(message);
  expect(link.searchParams.get('phone')).toBe('+919876543210');
});
