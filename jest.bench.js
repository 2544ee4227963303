const { projects } = require('./jest.config');

// The engine runs on phones, so it is measured with the same modules.
const [app] = projects;

/** @type {import('jest').Config} */
module.exports = { ...app, testMatch: ['<rootDir>/e2e/**/*.bench.ts'], reporters: [] };
