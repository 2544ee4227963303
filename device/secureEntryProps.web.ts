import type { SecureEntryProps } from './secureEntryProps.types';

/**
 * Props for a text field that hides what is typed, such as a card's security code. It is not a password field, which
 * browsers would offer to save, but an ordinary one that displays dots.
 */
export const secureEntryProps: SecureEntryProps = {
  autoComplete: 'off',
  style: { WebkitTextSecurity: 'disc' } as object,
};
