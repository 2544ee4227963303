/** In a browser the page itself ends above the keyboard. */
export { Fragment as AboveKeyboard } from 'react';
