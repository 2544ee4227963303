import { StyleSheet } from 'react-native';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from './Image';
import { COLORS } from './theme/COLORS';

interface Props {
  /** Null while it is not known. Who has none gets a drawing. */
  uri?: string | null;
  size: number;
}

/** The signed-in player's own picture, round. */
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

/** Seen until the picture is there. */
const styles = StyleSheet.create({ room: { backgroundColor: COLORS.White1 } });
