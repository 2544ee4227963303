// Jest gives its workers half a second to end. A busy machine needs longer to clear away what the tests have left in
// their memory, so they end without that. One in which something still runs does not come here.
process.once('beforeExit', () => process.exit());

module.exports = require('jest-circus/runner');
