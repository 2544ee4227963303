const { projects } = require('./jest.config');

// The engine runs where the phone's modules resolve, so it is measured there as well.
const [app] = projects;

/** @type {import('jest').Config} */
module.exports = { ...app, testMatch: ['<rootDir>/e2e/**/*.bench.ts'], reporters: [] };
