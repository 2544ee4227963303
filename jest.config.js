const { transformIgnorePatterns } = require('jest-expo/android/jest-preset');

// Packages that ship untranspiled ES modules under the "react-native" condition.
const esModules = ['react-redux', '@reduxjs', 'immer', 'redux', 'reselect', '@redux-saga'];
const testPathIgnorePatterns = ['/node_modules/', '/dist/', '/android/', '/ios/'];
const testRunner = '<rootDir>/jest/testRunner.js';

const app = {
  displayName: 'app',
  preset: 'jest-expo/android',
  testRunner,
  testPathIgnorePatterns: [...testPathIgnorePatterns, '<rootDir>/server/'],
  testMatch: ['<rootDir>/**/*.test.{ts,tsx}'],
  resolver: '<rootDir>/jest/resolver.js',
  setupFilesAfterEnv: ['<rootDir>/jest/setup.ts'],
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!(', `(?!(${esModules.join('|')}|`),
  ),
};

/** @type {import('jest').Config} */
module.exports = {
  // Tests that need a server wait for it, and busy machines take their time.
  testTimeout: 60_000,
  // What their files leave behind makes workers so large that a busy machine cannot clear them away in the half second
  // that they get at the end.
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
