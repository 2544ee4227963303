import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { SpecialControls } from './SpecialControls';
import { StandardControls } from './StandardControls';

/** The section of the gallery with the components in `platform/ui/`. Says when to use each. */
export const PlatformControls = () => (
  <View style={styles.list}>
    <Heading text="First choice" />
    <StandardControls />
    <Heading text="For the places that are designed with them" />
    <SpecialControls />
  </View>
);

const Heading = ({ text }: { text: string }) => (
  <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold}>
    {text}
  </TXText>
);

const styles = StyleSheet.create({ list: { gap: 32 } });
