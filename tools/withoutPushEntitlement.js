// The notifications library adds Apple's push entitlement to every project. This removes it again.
const { withEntitlementsPlist } = require('expo/config-plugins');

module.exports = (config) =>
  withEntitlementsPlist(config, (project) => {
    delete project.modResults['aps-environment'];
    return project;
  });
