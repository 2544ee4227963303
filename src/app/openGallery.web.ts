import { registerRootComponent } from 'expo';
import { hideSplashScreen } from '@/device/splash';
import type { OpenGallery } from './openGallery.types';

export const openGallery: OpenGallery = () => {
  if (window.location.pathname !== '/gallery') return false;
  // Imported on demand, so that the app's own bundle doesn't grow.
  void import('@/src/gallery/Gallery').then(({ Gallery }) => {
    registerRootComponent(Gallery);
    hideSplashScreen();
  });
  return true;
};
