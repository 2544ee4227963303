import { View } from 'react-native';
import { fontType } from '@/platform/core/theme/TXText';
import { type CdnImage, CdnImages } from './CdnImages';
import { messagePage, PageMessage } from './PageMessage';

interface Props {
  /** A scene. */
  picture: CdnImage;
  title: string;
  text?: string;
}

/** A page, or the rest of one, where nothing is yet. */
export const EmptyPage = ({ picture, ...rest }: Props) => (
  <View style={messagePage}>
    <PageMessage {...rest} picture={{ uri: CdnImages[picture] }} titleType={fontType.BC_18} />
  </View>
);
