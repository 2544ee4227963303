/** Does nothing in browsers, where the page itself shrinks to the part above the keyboard. */
export { Fragment as AboveKeyboard } from 'react';
