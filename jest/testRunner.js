// Jest gives its workers half a second to exit. A busy machine needs longer to free the memory that the tests have
// used, so workers exit without doing that. While something is still running in a worker, this event is not fired.
process.once('beforeExit', () => process.exit());

module.exports = require('jest-circus/runner');
