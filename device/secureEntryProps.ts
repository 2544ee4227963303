import type { SecureEntryProps } from './secureEntryProps.types';

export const secureEntryProps: SecureEntryProps = { secureTextEntry: true, autoComplete: 'off' };
