// Written by npm run art.
export const animations = {
  loader: require('./animations/loader.json'),
  ring_pulse: require('./animations/ring_pulse.json'),
  sparkle: require('./animations/sparkle.json'),
  success: require('./animations/success.json'),
};
export type AnimationName = keyof typeof animations;
