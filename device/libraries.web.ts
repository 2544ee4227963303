// What the app is built on. The page loads this as a script of its own (see tools/startLibraries.mjs), which starts while the
// app's own code is still on its way.
import '@react-navigation/native-stack';
import '@react-navigation/native';
import '@reduxjs/toolkit';
import 'axios';
import 'expo';
import 'react-native-safe-area-context';
import 'react-native-svg';
import 'react-redux';
import 'redux-saga';
