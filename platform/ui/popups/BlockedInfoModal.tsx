import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '../CdnImages';
import { Image } from '../Image';
import { OpacitySurface } from '../OpacitySurface';
import { SupportLink } from '../SupportLink';
import { BottomSheet } from './BottomSheet';

interface Props extends DialogProps<{ goBack?: () => void; text?: string }> {
  /** The reason, unless `data` contains one. By default that the account belongs to the company's staff. */
  text?: string;
}

/** Tells users that they may not use what they opened. Closing it also leaves the screen if there is a `goBack`. */
export function BlockedInfoModal({
  text = languagesJson.getValue('userBlocking', 'internalInfo'),
  data,
  onClose,
}: Props) {
  const close = () => {
    onClose();
    data.goBack?.();
  };
  return (
    <BottomSheet onDismiss={close} style={styles.sheet}>
      <View style={styles.content}>
        <Image aria-hidden source={{ uri: CdnImages.icInternalBlock }} style={styles.picture} />
        <TXText role="heading" type={fontType.BC_14} color={COLORS.black1} style={styles.notice}>
          {data.text ?? text} <SupportLink type={fontType.BC_14} weight={FONTS.semiBold} color={COLORS.purple6} />
        </TXText>
        <OpacitySurface onPress={close} style={styles.button}>
          <TXText type={fontType.BC_16} weight={FONTS.semiBold} style={labelShadow}>
            {languagesJson.getValue('userBlocking', 'okButton')}
          </TXText>
        </OpacitySurface>
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: COLORS.white },
  content: { alignItems: 'center', gap: normalize(16), padding: normalize(20) },
  picture: { height: normalize(80), width: normalize(80) },
  notice: { lineHeight: normalize(22), textAlign: 'center' },
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    backgroundColor: COLORS.green1,
    borderRadius: normalize(6),
    height: normalize(48),
    justifyContent: 'center',
  },
});
