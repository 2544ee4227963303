import type { SecureEntryProps } from './secureEntryProps.types';

// Browsers offer to save the content of a password field, so this is an ordinary field that displays dots.
export const secureEntryProps: SecureEntryProps = {
  autoComplete: 'off',
  style: { WebkitTextSecurity: 'disc' } as object,
};
