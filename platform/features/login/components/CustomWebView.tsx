import { Modal, StyleSheet, View } from 'react-native';
import { labelPopup } from '@/device/labelPopup';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { PageHeader } from '@/platform/ui/headers/PageHeader';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { useWindowBackKey } from '@/platform/ui/popups/useWindowBackKey';
import { WebContent } from '@/platform/ui/WebContent';

interface Props {
  title: string;
  url: string;
  onClose: () => void;
}

/** Shows the terms or a policy full-screen, on top of a login screen, which keeps what the user has typed. */
export function CustomWebView({ title, url, onClose }: Props) {
  const onRequestClose = useWindowBackKey(onClose);
  const close = (
    <OpacitySurface aria-label="Close" onPress={onClose} style={styles.close}>
      <Icon name="x" size={normalize(20)} />
    </OpacitySurface>
  );
  return (
    <Modal ref={labelPopup} animationType="slide" onRequestClose={onRequestClose} statusBarTranslucent>
      <View style={styles.page}>
        <PageHeader pageNameCt={title} extraComponent={close} />
        <WebContent url={url} title={title} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
  close: { alignItems: 'center', height: 48, justifyContent: 'center', marginRight: normalize(-12), width: 48 },
});
