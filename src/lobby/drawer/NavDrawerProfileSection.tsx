import { StyleSheet, View } from 'react-native';
import { languagesJson, normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { ProfilePicture } from '@/src/ui/ProfilePicture';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';

interface ProfileSectionProps {
  userName?: string;
  profileImage?: string | null;
  closeDrawer: () => void;
  /** Missing if there is no profile screen. */
  onClickProfile?: () => void;
}

/** The top of the Home screen's menu: the player's name and picture, which lead to the profile, and a close button. */
export function NavDrawerProfileSection(props: ProfileSectionProps) {
  const { userName, profileImage, closeDrawer, onClickProfile } = props;
  return (
    <View style={styles.row}>
      <TouchableView disabled={!onClickProfile} style={styles.profile} onPress={onClickProfile}>
        <ProfilePicture uri={profileImage} size={normalize(48)} />
        <View style={styles.names}>
          <Text role="heading" fontSize={18} weight="semibold" numberOfLines={1}>
            {userName}
          </Text>
          {onClickProfile && (
            <View style={styles.link}>
              <Text fontSize={12} color={COLORS.White7}>
                {languagesJson.getValue('headerTitle', 'myProfile')}
              </Text>
              <Image source={lobbyImages.rightArrowProfile} width={ARROW} height={ARROW} />
            </View>
          )}
        </View>
      </TouchableView>
      <TouchableView aria-label="Close" style={styles.close} onPress={closeDrawer}>
        <Image source={lobbyImages.hamburgerClose} width={CROSS} height={CROSS} />
      </TouchableView>
    </View>
  );
}

const ARROW = normalize(12);
const CROSS = normalize(24);
const TOUCH = normalize(48);
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  profile: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: normalize(12), minHeight: TOUCH },
  names: { flex: 1 },
  link: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  close: { alignItems: 'center', height: TOUCH, justifyContent: 'center', marginRight: normalize(-12), width: TOUCH },
});
