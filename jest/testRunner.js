// The standard test runner, with one change. Jest gives its worker processes half a second to exit, and a busy machine
// needs longer to free the memory that the tests have used. So workers exit at once, without freeing it. 'beforeExit'
// is only emitted when nothing is running any more, so Jest still notices tests that leave something running.
process.once('beforeExit', () => process.exit());

module.exports = require('jest-circus/runner');
