/*
 * Renders a single text field for a UPI ID, with its error, a clear button and a submit button in
 * the footer. The typed text, its error and the sending state all come from `useUpiForm`, so each
 * key press goes out through `changeUpiHandle` and returns as new props. The component itself
 * keeps only whether the help is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { ClearButton } from '@/platform/ui/fields/ClearButton';
import { TextField } from '@/platform/ui/fields/TextField';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { HowToFindUpi } from '../components/HowToFindUpi';
import { RestrictedStates } from '../components/RestrictedStates';
import { useUpiForm } from '../useUpiForm';

/** The form for a new UPI ID, to which the player can withdraw winnings once it is verified. */
export function UPIVerification({ navigation }: ScreenProps<'UpiVerification'>) {
  // `canSubmit` and `isSending` reach the footer button separately, as its disabled and its busy
  // state. The clear button also goes through `changeUpiHandle`, with an empty text, so that the
  // hook learns of it as it does of typing.
  const { upiHandle, error, canSubmit, isSending, changeUpiHandle, submit } = useUpiForm();
  // The help is mounted only while this is true, beside the screen and not inside it. The typed ID
  // is kept when the help closes, because it belongs to the hook above.
  const [isHelpOpen, setHelpOpen] = useState(false);
  return (
    <>
      <Screen
        title="UPI Verification"
        onBack={navigation.goBack}
        footer={<MainButton title="Add UPI" disabled={!canSubmit} isBusy={isSending} onPress={() => void submit()} />}
      >
        <View style={styles.row}>
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            UPI ID
          </TXText>
          <OpacitySurface onPress={() => setHelpOpen(true)} style={styles.link}>
            <TXText type={fontType.BC_12} color={THEME.accent}>
              How to find UPI
            </TXText>
            <Icon name="question" size={normalize(16)} color={THEME.accent} />
          </OpacitySurface>
        </View>
        <TextField
          aria-label="UPI ID"
          placeholder="Enter UPI ID"
          inputMode="email"
          autoCapitalize="none"
          autoCorrect={false}
          value={upiHandle}
          onChangeText={changeUpiHandle}
          error={error}
          end={
            upiHandle !== '' && (
              <ClearButton onPress={() => changeUpiHandle('')} style={styles.clear}>
                <Icon name="x-circle-fill" size={normalize(20)} color={THEME.faintText} />
              </ClearButton>
            )
          }
        />
        <RestrictedStates />
      </Screen>
      {isHelpOpen && <HowToFindUpi onClose={() => setHelpOpen(false)} />}
    </>
  );
}

/**
 * The link is at least 48 units high, to be easy to tap, which makes the row much taller than its
 * text. The negative margin pulls the field up by 12 units to make up for a part of that.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', marginBottom: -normalize(12) },
  link: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), minHeight: normalize(48) },
  clear: { alignItems: 'flex-end', height: normalize(48), justifyContent: 'center', width: normalize(40) },
});
