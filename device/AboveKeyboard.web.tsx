/** In browsers the page itself ends above the keyboard (`interactive-widget` in index.html), except in Safari. */
export { Fragment as AboveKeyboard } from 'react';
