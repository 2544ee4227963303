import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

interface Props {
  name: string;
  /** When to use the control. Shown below its name. */
  when: string;
  children: ReactNode;
}

/** One control in the gallery, with a description of its use. */
export const Example = ({ name, when, children }: Props) => (
  <View role="figure" aria-label={name} style={styles.example}>
    <View>
      <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
        {name}
      </TXText>
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {when}
      </TXText>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  example: { gap: 12 },
});
