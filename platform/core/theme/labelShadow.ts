import type { TextStyle } from 'react-native';

/** Makes white text on a green button easier to read. */
export const labelShadow: TextStyle = {
  textShadowColor: 'rgba(0, 54, 27, 0.8)',
  textShadowOffset: { height: 1, width: 0 },
  textShadowRadius: 3,
};
