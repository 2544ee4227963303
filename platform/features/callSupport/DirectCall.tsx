import { StyleSheet, View } from 'react-native';
import { icons } from '@/platform/assets/icons';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { openContact } from '@/platform/core/utils/openContact';
import type { ValidFields } from '@/platform/core/utils/validFields';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { callButtonPressed } from './events';

/** The server's settings for direct calls, with a sample value for each field (`validFields`). */
export const DIRECT_CALL_SETTINGS = {
  isDirectCallEnabled: true,
  callSupportNumber: '',
  directCallTitle: '',
  anytimeSupportText: '',
  accessText: '',
  assistanceText: '',
};

const text = textsOf('vipCallSupport');
const GREY = THEME.onWhite.faintText;

/** Invites the player to call support. The button opens the phone's dialler with the number. */
export function DirectCall({ settings }: { settings: ValidFields<typeof DIRECT_CALL_SETTINGS> }) {
  const { callSupportNumber = '', directCallTitle, anytimeSupportText, accessText, assistanceText } = settings;
  const number = callSupportNumber.replace(/[^\d+]/g, '');
  const call = () => {
    callButtonPressed();
    void openContact('tel', number);
  };
  const advantages = [
    { title: anytimeSupportText, icon: <MoreIcon name="headset" size={ICON} color={GREY} /> },
    { title: accessText, icon: <MoreIcon name="star" size={ICON} color={GREY} /> },
    { title: assistanceText, icon: <Icon name="check" size={ICON} color={GREY} /> },
  ];
  return (
    <>
      {directCallTitle ? (
        <TXText type={fontType.BC_16} weight={FONTS.semiBold} color={THEME.onWhite.text} style={styles.text}>
          {directCallTitle}
        </TXText>
      ) : null}
      {advantages.map(
        ({ title, icon }) =>
          title && (
            <View key={title} style={styles.advantage}>
              {icon}
              <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText}>
                {title}
              </TXText>
            </View>
          ),
      )}
      <View style={styles.line} />
      <TXText type={fontType.BC_16} weight={FONTS.semiBold} color={THEME.onWhite.text}>
        {text('needAssistance')}
      </TXText>
      <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText}>
        {text('callUsAt')}
      </TXText>
      <MainButton
        onWhite
        icon={icons.phone}
        title={`${number.slice(0, 5)} ${number.slice(5)}`.trim()}
        disabled={number === ''}
        onPress={call}
        style={styles.button}
      />
    </>
  );
}

const ICON = normalize(16);
const styles = StyleSheet.create({
  text: { textAlign: 'center' },
  advantage: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  line: { alignSelf: 'stretch', backgroundColor: THEME.onWhite.line, height: 1 },
  button: { alignSelf: 'stretch' },
});
