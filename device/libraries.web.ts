// The libraries that the app is built on. The page loads them as a separate script (see tools/separateLibraries.mjs),
// which runs while the app's own code is still loading.
import '@react-navigation/native-stack';
import '@react-navigation/native';
import '@reduxjs/toolkit';
import 'axios';
import 'expo';
import 'react-native-safe-area-context';
import 'react-native-svg';
import 'react-redux';
import 'redux-saga';
