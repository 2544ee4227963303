// Measures the speed of the table engine (`npm run bench`).
const { projects } = require('./jest.config');

// The first project runs the code as on a phone.
const [app] = projects;

/** @type {import('jest').Config} */
module.exports = { ...app, testMatch: ['<rootDir>/e2e/**/*.bench.ts'], reporters: [] };
