// The libraries must come first: the browser build loads them as separate scripts (see tools/separateLibraries.mjs).
import '@/device/libraries';
import '@/src/app/main';
