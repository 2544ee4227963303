import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Text } from '@/platform/core/theme/Text';
import { BackButton } from './BackButton';
import { HeaderRow } from './HeaderRow';
import { headerStyles } from './headerStyles';

/** The two sides, by name or by key. */
interface MatchDetails {
  a?: string;
  AKey?: string;
  b?: string;
  BKey?: string;
}

export interface FrameHeaderProps {
  title?: string;
  /** Used as the title if there is none. */
  matchDetails?: MatchDetails;
  onBackPressed?: () => void;
  backButton?: StyleProp<ViewStyle>;
  /** The screen shows the user's picture in place of the back arrow. */
  showUserImg?: boolean;
  loggedInUserId?: string;
}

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
