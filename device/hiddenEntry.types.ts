import type { TextInputProps } from 'react-native';

/** For a text field whose content nobody looking on shall read. */
export type HiddenEntry = Pick<TextInputProps, 'secureTextEntry' | 'autoComplete' | 'style'>;
