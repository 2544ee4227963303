import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

/** A note below the forms for a new bank account or UPI ID: names the Indian states whose accounts are not accepted. */
export function RestrictedStates() {
  const restrictedStates = useSelector((state: PlatformState) => state.splashStore.restrictedStates);
  return (
    <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.text}>
      Bank account based out of {restrictedStates} will not be considered.
    </TXText>
  );
}

const styles = StyleSheet.create({ text: { textAlign: 'center' } });
