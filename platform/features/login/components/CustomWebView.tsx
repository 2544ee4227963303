import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WebPage } from '@/device/WebPage';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { useWindowBackKey } from '@/platform/ui/useWindowBackKey';

interface Props {
  title: string;
  url: string;
  onClose: () => void;
}

/** A web page over the whole screen; the screen below keeps what was typed. */
export function CustomWebView({ title, url, onClose }: Props) {
  const insets = useSafeAreaInsets();
  const onRequestClose = useWindowBackKey(onClose);
  return (
    <Modal animationType="slide" onRequestClose={onRequestClose} statusBarTranslucent>
      <View style={[styles.page, { paddingTop: insets.top }]}>
        <View style={styles.header}>
          <TXText type={fontType.BC_16} weight={FONTS.semiBold} color={COLORS.black1} numberOfLines={1}>
            {title}
          </TXText>
          <Pressable role="button" aria-label="Close" onPress={onClose} style={styles.close}>
            <Icon name="x" size={normalize(20)} color={COLORS.black1} />
          </Pressable>
        </View>
        <WebPage url={url} title={title} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: COLORS.white, flex: 1 },
  header: {
    alignItems: 'center',
    borderBottomColor: COLORS.divider,
    borderBottomWidth: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingLeft: normalize(16),
  },
  close: { alignItems: 'center', height: 56, justifyContent: 'center', width: 56 },
});
