import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

/** Marks a row of a tax calculation with its letter, such as "A", or with how it results from others ("A+B-C"). */
export function FormulaMark({ formula = '' }: { formula?: string }) {
  if (!formula) return null;
  return (
    <View aria-label={formula} style={styles.marks}>
      {[...formula].map((character, index) =>
        /[a-z]/i.test(character) ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a character is identified by its position
          <View key={index} style={styles.letter}>
            <TXText weight={FONTS.bold} style={styles.small}>
              {character}
            </TXText>
          </View>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: a character is identified by its position
          <TXText key={index} type={fontType.BC_12} color={THEME.supportingText}>
            {character}
          </TXText>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  marks: { alignItems: 'center', flexDirection: 'row', gap: normalize(2) },
  letter: {
    alignItems: 'center',
    borderColor: THEME.text,
    borderRadius: normalize(7),
    borderWidth: 1,
    height: normalize(14),
    justifyContent: 'center',
    width: normalize(14),
  },
  small: { fontSize: normalize(9), lineHeight: normalize(12) },
});
