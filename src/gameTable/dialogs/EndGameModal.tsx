import { normalize, Sheet } from '@/platform';
import { END_GAME_POPUP } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';

interface Props {
  onClose: () => void;
  labelText: string;
  buttonText?: string;
  /** Closes the dialog by default. */
  onTextButtonPress?: () => void;
}

/** A one-line message on how the match has ended, such as "Opponent has left the game." Not opened anywhere yet. */
export const EndGameModal = ({ onClose, labelText, buttonText = DEFAULT.okay, onTextButtonPress = onClose }: Props) => (
  <Sheet
    picture={<Image source={END_GAME_POPUP.inactive} width={normalize(70)} height={normalize(70)} />}
    title={labelText}
    main={{ title: buttonText, onPress: onTextButtonPress }}
    onClose={onClose}
  />
);
