import { View } from 'react-native';
import { fontType } from '@/platform/core/theme/TXText';
import { type CdnImage, CdnImages } from './CdnImages';
import { messagePage, PageMessage } from './PageMessage';

interface Props {
  picture: CdnImage;
  title: string;
  text?: string;
}

/** Shown in place of content that does not exist yet, such as an empty history. */
export const EmptyPage = ({ picture, ...rest }: Props) => (
  <View style={messagePage}>
    <PageMessage {...rest} picture={{ uri: CdnImages[picture] }} titleType={fontType.BC_18} />
  </View>
);
