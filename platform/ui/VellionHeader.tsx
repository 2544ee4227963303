import { Image, StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { Text } from '@/platform/core/theme/Text';
import { BackButton } from './BackButton';
import { CdnImages } from './CdnImages';
import { headerStyles } from './headerStyles';

export interface VellionHeaderProps {
  title?: string;
  onBackPressed?: () => void;
}

/** Of the affiliate programme: its logo stands where there is no title. */
export function VellionHeader({ title, onBackPressed }: VellionHeaderProps) {
  return (
    <View style={styles.row}>
      <BackButton onPress={onBackPressed} />
      {title ? (
        <Text role="heading" numberOfLines={1} style={[headerStyles.title, styles.afterArrow]}>
          {title}
        </Text>
      ) : (
        <Image source={{ uri: CdnImages.vellionLogo }} alt="Vellion" style={[styles.logo, styles.afterArrow]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: COLORS.headerColor,
    flexDirection: 'row',
    minHeight: normalize(56),
    paddingHorizontal: normalize(16),
  },
  afterArrow: { marginLeft: normalize(8) },
  logo: { height: normalize(23), width: normalize(124) },
});
