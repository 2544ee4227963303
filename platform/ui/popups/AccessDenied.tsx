import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { buttonType } from '../buttons/buttonType';
import { TXButton } from '../buttons/TXButton';
import { Picture } from '../Picture';
import { BottomSheet } from './BottomSheet';

export const ACCESS_TYPE = {
  POKER: 'Poker',
  QUIZ: 'Quiz',
  OFFERS: 'Offers',
  MISSIONS: 'Missions',
  LEADERBOARD: 'Leaderboard',
} as const;

export interface AccessDeniedData {
  type: (typeof ACCESS_TYPE)[keyof typeof ACCESS_TYPE];
  goBack?: () => void;
}

/** Tells the player that the free edition doesn't have a section. Nothing in this app opens it at the moment. */
export function AccessDenied({ data, onClose }: DialogProps<AccessDeniedData>) {
  const close = () => {
    onClose();
    data.goBack?.();
  };
  return (
    <BottomSheet closable onDismiss={close} style={styles.sheet}>
      <View style={styles.content}>
        <Picture name="lock-restrict" size={normalize(80)} />
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.medium} style={styles.centred}>
          {stringFormatting(languagesJson.getValue('accessDenied', 'notAllowed'), [data.type])}
        </TXText>
        <TXText type={fontType.BC_14} color={COLORS.white14} style={[styles.centred, styles.description]}>
          {languagesJson.getValue('accessDenied', 'description')}
        </TXText>
      </View>
      <TXButton
        isEnabled
        buttonType={buttonType.GREEN}
        text="Okay"
        onPress={close}
        containerStyle={styles.button}
        style={styles.label}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: {
    backgroundColor: COLORS.bottomTabGrad2,
    borderTopLeftRadius: normalize(12),
    borderTopRightRadius: normalize(12),
  },
  content: { alignItems: 'center', gap: normalize(12), padding: normalize(24) },
  centred: { textAlign: 'center' },
  description: { lineHeight: normalize(22) },
  button: { borderRadius: 0, height: normalize(48) },
  label: { ...labelShadow, fontFamily: FONTS.semiBold, fontSize: normalize(16) },
});
