import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Text } from '@/platform/core/theme/Text';
import { BackButton } from './BackButton';
import { HeaderRow } from './HeaderRow';
import { headerStyles } from './headerStyles';

/** Two sides by name, or by their keys. */
interface MatchDetails {
  a?: string;
  AKey?: string;
  b?: string;
  BKey?: string;
}

export interface FrameHeaderProps {
  title?: string;
  /** Names the match where there is no title. */
  matchDetails?: MatchDetails;
  onBackPressed?: () => void;
  backButton?: StyleProp<ViewStyle>;
  /** The screen shows the user's picture where the arrow would be. */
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
