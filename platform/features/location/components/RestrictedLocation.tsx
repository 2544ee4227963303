import { StyleSheet } from 'react-native';
import { LOCATION_CHECK_SRC } from '@/platform/core/location/locationVerdict';
import { useAuthStore } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { halvesOf } from '@/platform/i18n/languagesJson';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { SupportLink } from '@/platform/ui/SupportLink';
import { modalPermissionStates, text } from '../gateTexts';
import { cancelLocationCheck } from '../passLocationGate';
import type { GateSheetProps } from './GateSheetProps';
import { LocationPicture } from './LocationPicture';

/** Says that cash games, or withdrawals, are not allowed at this location. */
export function RestrictedLocation({ sheet, source, isOpen }: GateSheetProps) {
  const { title, buttonLabel } = modalPermissionStates[sheet]();
  const [reachUs, forQuery] = halvesOf('appPermission', 'queriesInfo1', 'forQuery');
  // For withdrawals, the title says "This feature is …" in place of "Cash games are …".
  const isWithdrawal = source === LOCATION_CHECK_SRC.WITHDRAW;
  return (
    <Sheet
      isOpen={isOpen}
      picture={<LocationPicture />}
      title={isWithdrawal ? title.replace(text('restrictedTitlePart'), text('restrictedTitlePart2')) : title}
      main={buttonLabel ? { title: buttonLabel, onPress: cancelLocationCheck } : undefined}
      onClose={cancelLocationCheck}
    >
      {sheet === 'errorState' && <DetectedLocation />}
      <TXText selectable type={fontType.BC_13} color={THEME.supportingText} style={styles.centred}>
        {reachUs} <SupportLink type={fontType.BC_13} color={THEME.accent} /> {forQuery}
      </TXText>
    </Sheet>
  );
}

function DetectedLocation() {
  const state = useAuthStore().location?.state;
  if (!state) return null;
  return (
    <TXText type={fontType.BC_14} style={styles.centred}>
      {text('tryOutside')}
      {'\n'}
      <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
        {stringFormatting(text('detectedGps'), [state])}
      </TXText>
    </TXText>
  );
}

const styles = StyleSheet.create({ centred: { lineHeight: normalize(20), textAlign: 'center' } });
