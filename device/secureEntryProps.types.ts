import type { TextInputProps } from 'react-native';

/** Props for a text field that hides what is typed, such as a card's security code. */
export type SecureEntryProps = Pick<TextInputProps, 'secureTextEntry' | 'autoComplete' | 'style'>;
