// Builds the Android app for the two processor architectures that phones have. By default, it would also contain the
// code for emulators.
const { withGradleProperties } = require('expo/config-plugins');

const KEY = 'reactNativeArchitectures';

module.exports = (config) =>
  withGradleProperties(config, (project) => {
    const others = project.modResults.filter(({ key }) => key !== KEY);
    project.modResults = [...others, { type: 'property', key: KEY, value: 'armeabi-v7a,arm64-v8a' }];
    return project;
  });
