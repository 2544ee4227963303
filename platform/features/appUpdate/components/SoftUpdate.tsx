import { use } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Picture } from '@/platform/ui/Picture';
import { CloseButton } from '@/platform/ui/popups/CloseButton';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { startUpdate } from '../startUpdate';

/** An update that can wait. */
export const SoftUpdate = ({ data, onClose }: DialogProps<{ isStrip?: boolean }>) =>
  data.isStrip ? <Strip onClose={onClose} /> : <Offer onClose={onClose} />;

const text = textsOf('appUpdate');

function Strip({ onClose }: { onClose: () => void }) {
  const { height } = useWindowDimensions();
  const homeBar = use(SafeAreaInsetsContext)?.bottom ?? 0;
  return (
    <View style={[styles.layer, { height, paddingBottom: TABS + homeBar }]}>
      <View role="status" style={styles.strip}>
        <Picture name="scene-update" size={normalize(56)} height={normalize(42)} />
        <Pressable role="button" onPress={startUpdate} style={styles.offer}>
          <TXText type={fontType.BC_13} weight={FONTS.medium}>
            {text('featurePopUpTitle')}
          </TXText>
          <TXText type={fontType.BC_13} weight={FONTS.semiBold} color={THEME.notice}>
            {text('updateNow')}
          </TXText>
        </Pressable>
        <CloseButton onPress={onClose} />
      </View>
    </View>
  );
}

const Offer = ({ onClose }: { onClose: () => void }) => (
  <Sheet
    picture={<Picture name="scene-update" size={normalize(200)} height={normalize(150)} />}
    title={text('featurePopUpTitle')}
    text={text('featurePopupInfo')}
    main={{ title: text('updateNow'), onPress: startUpdate }}
    second={{ title: text('askMeLater'), onPress: onClose }}
    onClose={onClose}
  />
);

/** The strip lies above the lobby's tabs. */
const TABS = normalize(72);
const styles = StyleSheet.create({
  layer: {
    justifyContent: 'flex-end',
    left: 0,
    paddingHorizontal: normalize(12),
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    top: 0,
  },
  strip: {
    alignItems: 'center',
    backgroundColor: THEME.sheet,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(12),
    padding: normalize(12),
  },
  offer: { flex: 1, justifyContent: 'center', minHeight: 48 },
});
