import { StyleSheet } from 'react-native';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from './Image';
import { COLORS } from './theme/COLORS';

interface Props {
  /** Null while it is unknown. Players without a picture get a default one. */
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
    style={styles.room}
  />
);

/** Visible until the picture has loaded. */
const styles = StyleSheet.create({ room: { backgroundColor: COLORS.White1 } });
