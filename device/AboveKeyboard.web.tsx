/**
 * Does nothing in browsers: there the page itself ends above the keyboard (`interactive-widget` in public/index.html).
 * Safari ignores that setting.
 */
export { Fragment as AboveKeyboard } from 'react';
