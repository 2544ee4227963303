import { type ImageProps, Image as ImageView } from 'react-native';
import { usePictureRetry } from './usePictureRetry';

/** The toolkit's picture, asked for again once the connection is back. */
export function Image({ onError, ...rest }: ImageProps) {
  const { attempt, retryLater } = usePictureRetry(onError);
  return <ImageView {...rest} key={attempt} onError={retryLater} />;
}
