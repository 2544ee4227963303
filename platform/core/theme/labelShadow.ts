import type { TextStyle } from 'react-native';

/** Under white words on a green button, which are hard to read without it. */
export const labelShadow: TextStyle = {
  textShadowColor: 'rgba(0, 54, 27, 0.8)',
  textShadowOffset: { height: 1, width: 0 },
  textShadowRadius: 3,
};
