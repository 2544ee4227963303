// Written by npm run art.
export const animations = {
  dice_roll: require('./documents/dice_roll.json'),
  loader: require('./documents/loader.json'),
  ring_pulse: require('./documents/ring_pulse.json'),
  sparkle: require('./documents/sparkle.json'),
  confetti: require('./documents/confetti.json'),
  success: require('./documents/success.json'),
  failure: require('./documents/failure.json'),
  spinner: require('./documents/spinner.json'),
  radar: require('./documents/radar.json'),
  burst: require('./documents/burst.json'),
};
/**
 * The object has no wider type annotation, so this is the union of its exact keys: 'spinner' is
 * accepted, and a name without an entry fails to compile.
 */
export type AnimationName = keyof typeof animations;
