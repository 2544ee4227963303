import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { BottomSheet } from '@/platform/ui/BottomSheet';
import { CloseButton } from '@/platform/ui/CloseButton';
import { Picture } from '@/platform/ui/Picture';
import { startUpdate } from '../startUpdate';
import { UpdateButton } from './UpdateButton';

/** An update that can wait. */
export const SoftUpdate = ({ data, onClose }: DialogProps<{ isStrip?: boolean }>) =>
  data.isStrip ? <Strip onClose={onClose} /> : <Sheet onClose={onClose} />;

const text = (key: 'featurePopUpTitle' | 'featurePopupInfo' | 'askMeLater' | 'updateNow') =>
  languagesJson.getValue('appUpdate', key);

function Strip({ onClose }: { onClose: () => void }) {
  const { height } = useWindowDimensions();
  return (
    <View style={[styles.layer, { height }]}>
      <View role="status" style={styles.strip}>
        <Picture name="scene-update" size={normalize(56)} height={normalize(42)} />
        <Pressable role="button" onPress={startUpdate} style={styles.offer}>
          <TXText type={fontType.BC_13} weight={FONTS.medium}>
            {text('featurePopUpTitle')}
          </TXText>
          <TXText type={fontType.BC_13} weight={FONTS.semiBold} color={COLORS.yellow14}>
            {text('updateNow')}
          </TXText>
        </Pressable>
        <CloseButton onPress={onClose} />
      </View>
    </View>
  );
}

const Sheet = ({ onClose }: { onClose: () => void }) => (
  <BottomSheet onDismiss={onClose} style={styles.sheet}>
    <View style={styles.content}>
      <Picture name="scene-update" size={normalize(200)} height={normalize(150)} />
      <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} style={styles.centred}>
        {text('featurePopUpTitle')}
      </TXText>
      <TXText type={fontType.BC_14} color={COLORS.white14} style={styles.centred}>
        {text('featurePopupInfo')}
      </TXText>
      <UpdateButton />
      <Pressable role="button" onPress={onClose} style={styles.later}>
        <TXText type={fontType.BC_14} weight={FONTS.medium} color={COLORS.white14}>
          {text('askMeLater')}
        </TXText>
      </Pressable>
    </View>
  </BottomSheet>
);

const styles = StyleSheet.create({
  // Above the lobby's tabs.
  layer: {
    justifyContent: 'flex-end',
    left: 0,
    paddingBottom: normalize(72),
    paddingHorizontal: normalize(12),
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    top: 0,
  },
  strip: {
    alignItems: 'center',
    backgroundColor: COLORS.bottomTabGrad1,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(12),
    padding: normalize(12),
  },
  offer: { flex: 1, justifyContent: 'center', minHeight: 48 },
  sheet: {
    backgroundColor: COLORS.bottomTabGrad2,
    borderTopLeftRadius: normalize(20),
    borderTopRightRadius: normalize(20),
  },
  content: { alignItems: 'center', gap: normalize(12), padding: normalize(24), paddingBottom: normalize(8) },
  centred: { textAlign: 'center' },
  later: { alignItems: 'center', justifyContent: 'center', minHeight: 48, minWidth: 120 },
});
