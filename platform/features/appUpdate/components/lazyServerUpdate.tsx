import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { exitAlert } from '@/platform/core/utils/exitAlert';
import { textsOf } from '@/platform/i18n/languagesJson';
import { lazyComponent } from '@/platform/ui/lazyComponent';
import { MainButton } from '@/platform/ui/MainButton';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import type { ServerUpdateData } from '../dialogData';

const text = textsOf('appUpdate');

type Props = DialogProps<ServerUpdateData>;

/** Shown while the dialog loads. Part of the initial bundle, as the servers may no longer deliver the rest. */
const LoadingDialog = ({ data, retry }: Props & { retry?: () => void }) => (
  <PopupWindow onLeave={exitAlert} ignoresTap>
    <View style={styles.backdrop}>
      <View role="alertdialog" aria-modal style={styles.card}>
        <TXText role="heading" type={fontType.BC_20} weight={FONTS.bold} color={THEME.onWhite.text}>
          {text('updateApp')}
        </TXText>
        <TXText type={fontType.BC_14} color={THEME.onWhite.supportingText} style={styles.message}>
          {data.updateMessage || text('updateAppDesc')}
        </TXText>
        <MainButton title={text('updateNow')} isBusy={!retry} onPress={() => retry?.()} />
      </View>
    </View>
  </PopupWindow>
);

/** Creates a dialog for a version that the servers reject, from a function that loads the dialog's code. */
export const lazyServerUpdate = (load: () => Promise<ComponentType<Props>>) =>
  lazyComponent<Props>(load, LoadingDialog);

const styles = StyleSheet.create({
  backdrop: { backgroundColor: THEME.shade, flex: 1, justifyContent: 'center', padding: normalize(20) },
  card: {
    alignItems: 'center',
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(20),
    gap: normalize(16),
    padding: normalize(20),
  },
  message: { textAlign: 'center' },
});
