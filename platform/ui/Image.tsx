import { type ImageProps, Image as ImageView } from 'react-native';
import { usePictureRetry } from './usePictureRetry';

/** React Native's `Image`, which reloads a failed picture when the connection returns. */
export function Image({ onError, ...rest }: ImageProps) {
  const { attempt, retryLater } = usePictureRetry(onError);
  // A new key makes React Native load the picture again.
  return <ImageView {...rest} key={attempt} onError={retryLater} />;
}
