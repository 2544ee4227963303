import type { SecureEntryProps } from './secureEntryProps.types';

/** Not a password field, which browsers would offer to save, but an ordinary one that displays dots. */
export const secureEntryProps: SecureEntryProps = {
  autoComplete: 'off',
  style: { WebkitTextSecurity: 'disc' } as object,
};
