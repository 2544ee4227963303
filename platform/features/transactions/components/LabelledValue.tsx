import { View } from 'react-native';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

/** A value below its label. Several of them share a row. */
export const LabelledValue = ({ title, value }: { title: string; value: string }) => (
  <View style={{ flex: 1 }}>
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      {title}
    </TXText>
    <TXText type={fontType.BC_13}>{value}</TXText>
  </View>
);
