import { View } from 'react-native';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

/** One of several in a row. */
export const Fact = ({ title, value }: { title: string; value: string }) => (
  <View style={{ flex: 1 }}>
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      {title}
    </TXText>
    <TXText type={fontType.BC_13}>{value}</TXText>
  </View>
);
