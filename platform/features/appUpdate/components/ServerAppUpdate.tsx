import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Picture } from '@/platform/ui/Picture';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { UpdateButton } from './UpdateButton';

/** The servers serve this version no longer. Nothing closes it but the update. */
export const ServerAppUpdate = ({ data }: DialogProps<{ updateMessage?: string }>) => (
  <PopupWindow onLeave={() => {}}>
    <View style={styles.backdrop}>
      <View role="alertdialog" aria-modal style={styles.card}>
        <Picture name="scene-update" size={normalize(200)} height={normalize(150)} />
        <TXText role="heading" type={fontType.BC_20} weight={FONTS.semiBold} style={styles.centred}>
          {languagesJson.getValue('appUpdate', 'updateApp')}
        </TXText>
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
          {data.updateMessage || languagesJson.getValue('appUpdate', 'updateAppDesc')}
        </TXText>
        <UpdateButton />
      </View>
    </View>
  </PopupWindow>
);

const styles = StyleSheet.create({
  backdrop: {
    alignItems: 'center',
    backgroundColor: THEME.shade,
    flex: 1,
    justifyContent: 'center',
    padding: normalize(24),
  },
  card: {
    alignItems: 'center',
    backgroundColor: THEME.sheet,
    borderRadius: normalize(20),
    gap: normalize(12),
    maxWidth: normalize(360),
    padding: normalize(24),
    width: '100%',
  },
  centred: { textAlign: 'center' },
});
