const { transformIgnorePatterns } = require('jest-expo/android/jest-preset');

// Packages whose files for React Native are ES modules, which Jest cannot load before Babel has transformed them.
const esModulePackages = ['react-redux', '@reduxjs', 'immer', 'redux', 'reselect', '@redux-saga'];
const testPathIgnorePatterns = ['/node_modules/', '/dist/', '/android/', '/ios/'];
// The standard test runner, except that its processes exit sooner.
const testRunner = '<rootDir>/jest/testRunner.js';

const app = {
  displayName: 'app',
  preset: 'jest-expo/android',
  testRunner,
  testPathIgnorePatterns: [...testPathIgnorePatterns, '<rootDir>/server/'],
  testMatch: ['<rootDir>/**/*.test.{ts,tsx}'],
  resolver: '<rootDir>/jest/resolver.js',
  setupFilesAfterEnv: ['<rootDir>/jest/setup.ts'],
  // The preset's pattern lists the packages to transform after "(?!(". This adds ours.
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!(', `(?!(${esModulePackages.join('|')}|`),
  ),
};

/** @type {import('jest').Config} */
module.exports = {
  // Some tests wait for a server, which can take long on a busy machine.
  testTimeout: 60_000,
  // Replaces workers that have grown large: at the end, Jest gives a worker half a second to exit, and a busy machine
  // could not free so much memory in that time.
  workerIdleMemoryLimit: '300MB',
  projects: [
    app,
    { ...app, displayName: 'iphone', preset: 'jest-expo/ios', testMatch: ['<rootDir>/e2e/phone/*.test.tsx'] },
    {
      displayName: 'server',
      testEnvironment: 'node',
      testRunner,
      testPathIgnorePatterns,
      testMatch: ['<rootDir>/server/**/*.test.ts'],
      moduleNameMapper: { '^@/(.*)$': '<rootDir>/$1' },
    },
  ],
};
