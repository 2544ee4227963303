import type { SecureEntryProps } from './secureEntryProps.types';

/** Props for a text field that hides what is typed, such as a card's security code. */
export const secureEntryProps: SecureEntryProps = { secureTextEntry: true, autoComplete: 'off' };
