// Written by npm run art.
export const updateAnimations = {
  upgrade: require('./updateAnimations/upgrade.json'),
};
