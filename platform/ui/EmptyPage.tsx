import { View } from 'react-native';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType } from '@/platform/core/theme/TXText';
import type { IconName } from './Icon';
import { messagePage, PageMessage } from './PageMessage';

interface Props {
  icon: IconName;
  title: string;
  text?: string;
  /** What fills the page. */
  action?: { title: string; onPress: () => void };
}

/** A page, or the rest of one, where nothing is yet. */
export const EmptyPage = (props: Props) => (
  <View style={messagePage}>
    <PageMessage {...props} iconColor={THEME.accent} titleType={fontType.BC_18} />
  </View>
);
