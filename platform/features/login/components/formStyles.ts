import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';

/** The headings that the forms of the login share. */
export const formStyles = StyleSheet.create({
  title: { textAlign: 'center' },
  subtitle: { marginTop: normalize(4), textAlign: 'center' },
  field: { marginTop: normalize(16) },
});
