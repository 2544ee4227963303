import { StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { inBrowser } from '@/device/system';
import { AddCashButton, normalize } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { ProfilePicture } from '@/src/ui/ProfilePicture';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { ClaimChip } from './ClaimChip';
import type { HomeTab } from './HomeTab';
import { OnlinePlayerCount } from './OnlinePlayerCount';

interface LobbyHeaderProps {
  tab: HomeTab;
  openMenu: () => void;
}

/**
 * The header above every tab of Home. At its right is the balance or, in the free edition, the button to claim rewards.
 */
export function LobbyHeader({ tab, openMenu }: LobbyHeaderProps) {
  const { headerLabel, showWallet = false, showWithdraw = true, showOnlinePlayerCount = false } = tab;
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: insets.top }]}>
      <View style={styles.row}>
        <ProfileButton onPress={openMenu} />
        <View style={styles.titles}>
          <Text
            role="heading"
            fontSize={20}
            weight="semibold"
            numberOfLines={1}
            adjustsFontSizeToFit
            style={knowsTitleWidth && sizeToFit(headerLabel)}
          >
            {headerLabel}
          </Text>
          {showOnlinePlayerCount && <OnlinePlayerCount />}
        </View>
        {IS_FREE_APP ? <ClaimChip mayShow={showWithdraw} /> : showWallet && <AddCashButton />}
      </View>
    </View>
  );
}

function ProfileButton({ onPress }: { onPress: () => void }) {
  const profileImage = useShallowSelector((state) => state.profileStore.profileImage);
  return (
    <TouchableView aria-label="Menu" onPress={onPress} style={styles.profile}>
      <ProfilePicture uri={profileImage} size={PICTURE} />
      <Image source={lobbyImages.profileExpand} width={BADGE} height={BADGE} style={styles.badge} />
    </TouchableView>
  );
}

/** The average width of a letter, relative to the font size. */
const LETTER_WIDTH = 0.6;
/** Browsers ignore `adjustsFontSizeToFit`. 100 "cqw" are the width of the titles, but older browsers lack this unit. */
const knowsTitleWidth = inBrowser && CSS.supports('width', '1cqw');
const sizeToFit = ({ length }: string) =>
  ({ fontSize: `min(${normalize(20)}px, ${100 / (length * LETTER_WIDTH)}cqw)` }) as unknown as TextStyle;

const PICTURE = normalize(30);
const BADGE = normalize(16);
const TOUCH_SIZE = normalize(48);

const styles = StyleSheet.create({
  header: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.main_lobby_background },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(4),
    height: normalize(56),
    paddingLeft: normalize(8),
    paddingRight: normalize(16),
  },
  profile: { alignItems: 'center', height: TOUCH_SIZE, justifyContent: 'center', width: TOUCH_SIZE },
  badge: { bottom: normalize(6), position: 'absolute', right: normalize(6) },
  titles: { containerType: 'inline-size', flex: 1 } as ViewStyle,
});
