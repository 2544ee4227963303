import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';

/** Styles that the login forms share. */
export const formStyles = StyleSheet.create({
  title: { textAlign: 'center' },
  subtitle: { marginTop: normalize(4), textAlign: 'center' },
  field: { marginTop: normalize(16) },
});
