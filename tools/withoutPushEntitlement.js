// Removes Apple's push entitlement, which expo-notifications adds to every project. app.config.js uses this for builds
// without push messages.
const { withEntitlementsPlist } = require('expo/config-plugins');

module.exports = (config) =>
  withEntitlementsPlist(config, (project) => {
    delete project.modResults['aps-environment'];
    return project;
  });
