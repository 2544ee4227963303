import type { TextInputProps } from 'react-native';

/** Props for a text field whose content must not be visible to onlookers. */
export type SecureEntryProps = Pick<TextInputProps, 'secureTextEntry' | 'autoComplete' | 'style'>;
