import { Pressable, StyleSheet } from 'react-native';
import { network } from '@/src/images/tableImages';
import { COLORS } from '@/src/ui/theme/COLORS';
import { execVibration } from '../../engine/execVibration';
import { useShake } from '../useShake';
import { Z_LEVELS } from '../zLevels';
import { NetworkToastBaseComponent } from './NetworkToastBaseComponent';

const SHAKE_ANGLES = [2, -2, 2, -2, 0];
const SHAKE_MS = 1000;
const VIBRATION_MS = 400;

/** Covers the table below its top row while offline, since no tap could reach the server. Taps shake the message. */
export function NoInternet({ text }: { text: string }) {
  const { style, shake } = useShake(SHAKE_ANGLES, SHAKE_MS);
  const onTap = () => {
    execVibration(VIBRATION_MS);
    shake();
  };
  return (
    <Pressable style={styles.cover} aria-label={text} onPress={onTap}>
      <NetworkToastBaseComponent icon={network.NoInternet} text={text} color={COLORS.purple7} bannerStyle={style} />
    </Pressable>
  );
}

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, zIndex: Z_LEVELS.noNetwork } });
