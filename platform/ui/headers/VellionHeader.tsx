import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Text } from '@/platform/core/theme/Text';
import { CdnImages } from '../CdnImages';
import { Image } from '../Image';
import { BackButton } from './BackButton';
import { HeaderRow } from './HeaderRow';
import { headerStyles } from './headerStyles';

export interface VellionHeaderProps {
  title?: string;
  onBackPressed?: () => void;
}

/** The header of the affiliate programme. Shows the programme's logo if there is no title. */
export function VellionHeader({ title, onBackPressed }: VellionHeaderProps) {
  return (
    <HeaderRow>
      <BackButton onPress={onBackPressed} />
      {title ? (
        <Text role="heading" numberOfLines={1} style={[headerStyles.title, styles.afterArrow]}>
          {title}
        </Text>
      ) : (
        <Image
          source={{ uri: CdnImages.vellionLogo }}
          alt="Vellion"
          resizeMode="contain"
          style={[styles.logo, styles.afterArrow]}
        />
      )}
    </HeaderRow>
  );
}

const styles = StyleSheet.create({
  afterArrow: { marginLeft: normalize(8) },
  logo: { height: normalize(23), width: normalize(124) },
});
