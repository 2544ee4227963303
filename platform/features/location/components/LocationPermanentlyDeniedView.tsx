import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { buttonPressed, sheetShown } from '../events';
import { modalPermissionStates, text } from '../gateTexts';
import { cancelLocationCheck, pressGateButton } from '../passLocationGate';
import type { GateSheetProps } from './GateSheetProps';
import { LocationPicture } from './LocationPicture';

/** Asks for the location, or explains why it is unavailable. Not only for players who have denied it permanently. */
export function LocationPermanentlyDeniedView({ sheet, source, isBusy, isOpen }: GateSheetProps) {
  const { title, description, buttonLabel = '' } = modalPermissionStates[sheet]();
  const needsSettings = sheet === 'permissionDeniedPermanently';
  const trackShown = useEffectEvent(() => sheetShown(source, buttonLabel));
  useEffect(() => {
    if (isOpen) trackShown();
  }, [isOpen]);
  // From now on, a player who allows only the approximate location is pointed to the settings at once.
  useEffect(() => {
    if (needsSettings) void AsyncStorageProvider.setSettingsInfoModalShown(true);
  }, [needsSettings]);
  const press = () => {
    buttonPressed(source);
    pressGateButton();
  };
  return (
    <Sheet
      isOpen={isOpen}
      picture={<LocationPicture />}
      title={title}
      text={description}
      main={{ title: buttonLabel, isBusy, onPress: press }}
      onClose={cancelLocationCheck}
    >
      {needsSettings && <SettingsCard />}
      {sheet === 'locationError' && <TroubleshootingCard />}
    </Sheet>
  );
}

const SettingsCard = () => (
  <Steps
    heading={text('followSteps')}
    steps={[
      { icon: CdnImages.icGear, text: text('goSettings') },
      { icon: CdnImages.icKey, text: text('selectPermission') },
      { icon: CdnImages.icToggle, text: text('chooseLocation') },
    ]}
  />
);

const TroubleshootingCard = () => (
  <Steps
    heading={text('trySteps')}
    steps={[{ text: text('toggleGps') }, { text: text('checkInternet') }, { text: text('restartPhone') }]}
  />
);

const Steps = ({ heading, steps }: { heading: string; steps: { icon?: string; text: string }[] }) => (
  <View style={styles.card}>
    <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
      {heading}
    </TXText>
    {steps.map((step) => (
      <View key={step.text} style={styles.step}>
        {step.icon && <Image aria-hidden source={{ uri: step.icon }} style={styles.icon} />}
        <TXText type={fontType.BC_13} color={THEME.supportingText} style={styles.text}>
          {step.icon ? step.text : `• ${step.text}`}
        </TXText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: {
    borderColor: THEME.line,
    borderRadius: normalize(14),
    borderWidth: 1,
    gap: normalize(8),
    padding: normalize(16),
  },
  step: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  icon: { height: normalize(14), width: normalize(14) },
  text: { flex: 1 },
});
