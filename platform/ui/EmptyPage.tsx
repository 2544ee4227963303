import { View } from 'react-native';
import { fontType } from '@/platform/core/theme/TXText';
import { type CdnImage, CdnImages } from './CdnImages';
import { messagePage, PageMessage } from './PageMessage';

interface Props {
  /** An illustration. */
  picture: CdnImage;
  title: string;
  text?: string;
}

/** Shown on a page, or in the rest of one, that has no content yet. */
export const EmptyPage = ({ picture, ...rest }: Props) => (
  <View style={messagePage}>
    <PageMessage {...rest} picture={{ uri: CdnImages[picture] }} titleType={fontType.BC_18} />
  </View>
);
