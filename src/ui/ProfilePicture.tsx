import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from './Image';

interface Props {
  /** Without one a drawing takes its place. */
  uri?: string | null;
  size: number;
}

/** The signed-in player's own picture, round. */
export const ProfilePicture = ({ uri, size }: Props) => (
  <Image
    source={uri ? { uri } : lobbyImages.fallbackProfileImage}
    width={size}
    height={size}
    borderRadius={size / 2}
    resizeMode="cover"
  />
);
