import { StyleSheet } from 'react-native';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from './Image';
import { COLORS } from './theme/COLORS';

interface Props {
  /** Null until the profile has loaded. Undefined or empty if the player has no picture, which shows a default one. */
  uri?: string | null;
  size: number;
}

/** The signed-in player's own picture, cropped to a circle. */
export const ProfilePicture = ({ uri, size }: Props) => (
  <Image
    source={uri === null ? undefined : uri ? { uri } : lobbyImages.fallbackProfileImage}
    width={size}
    height={size}
    borderRadius={size / 2}
    resizeMode="cover"
    style={styles.placeholder}
  />
);

/** A light circle, visible until the picture has loaded. */
const styles = StyleSheet.create({ placeholder: { backgroundColor: COLORS.White1 } });
