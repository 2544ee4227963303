/*
 * Puts a single picture into the shared settings frame, which supplies the title for
 * `RNG_CERTIFICATE` and the ways to close. The text is part of the picture, so `alt` is what a
 * screen reader has to go by.
 */
import { StyleSheet } from 'react-native';
import { type DialogProps, normalize } from '@/platform';
import { GAME_TABLE_SETTING } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { SETTINGS_COMPONENETS } from './SETTINGS_COMPONENETS';
import { SettingsModal } from './SettingsModal';

/** The settings panel with the certificate for the random number generator (RNG): the die is fair. */
export const RNGCertificate = ({ onClose }: DialogProps) => (
  <SettingsModal type={SETTINGS_COMPONENETS.RNG_CERTIFICATE} onClose={onClose}>
    <Image
      source={GAME_TABLE_SETTING.RNG.CERTIFICATE}
      alt="Every roll comes from the secure random source of the game's server. All six faces are equally likely."
      width={normalize(295)}
      height={normalize(202)}
      style={styles.certificate}
    />
  </SettingsModal>
);

/**
 * The picture has a fixed width, so it would sit at the left of the card without `alignSelf`.
 */
const styles = StyleSheet.create({ certificate: { alignSelf: 'center', marginTop: normalize(16) } });
