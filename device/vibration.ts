import { Vibration } from 'react-native';

export const vibrate = (durationMs: number) => Vibration.vibrate(durationMs);
