import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Text } from '@/platform/core/theme/Text';
import { BackButton } from './BackButton';
import { HeaderRow } from './HeaderRow';
import { headerStyles } from './headerStyles';

/** The two teams of a sports match, by name or by abbreviation. */
interface MatchDetails {
  a?: string;
  AKey?: string;
  b?: string;
  BKey?: string;
}

export interface FrameHeaderProps {
  title?: string;
  /** If there is no title, "India vs Australia" is made of this. */
  matchDetails?: MatchDetails;
  onBackPressed?: () => void;
  /** The style of the back arrow. */
  backButton?: StyleProp<ViewStyle>;
  /** Hides the back arrow, for screens that show the user's picture there. */
  showUserImg?: boolean;
  loggedInUserId?: string;
}

/** No screen uses `matchDetails` or `showUserImg` at the moment. */
export function FrameHeader({
  title,
  matchDetails,
  onBackPressed,
  backButton,
  showUserImg,
  loggedInUserId,
}: FrameHeaderProps) {
  const isIndented = showUserImg && !loggedInUserId && !matchDetails;
  return (
    <HeaderRow>
      {!showUserImg && <BackButton onPress={onBackPressed} style={backButton} />}
      <Text
        role="heading"
        numberOfLines={2}
        style={[headerStyles.title, !showUserImg && styles.afterArrow, isIndented && styles.indented]}
      >
        {title || (matchDetails && matchTitle(matchDetails))}
      </Text>
    </HeaderRow>
  );
}

const matchTitle = ({ a, AKey = '', b, BKey = '' }: MatchDetails) =>
  `${a || AKey.toUpperCase()} vs ${b || BKey.toUpperCase()}`;

const styles = StyleSheet.create({
  afterArrow: { marginLeft: normalize(16) },
  indented: { marginLeft: normalize(10) },
});
