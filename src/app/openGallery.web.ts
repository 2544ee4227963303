import { registerRootComponent } from 'expo';
import { hideSplashScreen } from '@/device/splash';
import type { OpenGallery } from './openGallery.types';

export const openGallery: OpenGallery = () => {
  if (window.location.pathname !== '/gallery') return false;
  // Loaded only here, so the app itself is no larger for it.
  void import('@/src/gallery/Gallery').then(({ Gallery }) => {
    registerRootComponent(Gallery);
    hideSplashScreen();
  });
  return true;
};
