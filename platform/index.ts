/** The platform's only door: the game imports from here and nowhere else. */

export { APP_TYPE, EMAIL_STATUS, KYC_STATUS_CODE, SESSION_STATUS } from './core/constants';
export { currentRoute, getNavigation, isRoute, navigate, replace } from './core/navigation';
export { TorvexPlatform, TorvexPlatform as default } from './core/registry/TorvexPlatform';
export { getWalletSwitchEnable } from './core/registry/WalletSwitchConfig';
export { AsyncStorageManager, AsyncStorageProvider } from './core/storage';
export { COLORS } from './core/theme/COLORS';
export { FONTS } from './core/theme/FONTS';
export { GRADIENTS } from './core/theme/GRADIENTS';
export {
  normalize,
  normalizeFraction,
  portraitHeight,
  portraitWidth,
  SCREEN_HEIGHT,
  SCREEN_WIDTH,
} from './core/theme/normalize';
export { SIZES } from './core/theme/SIZES';
export { Text } from './core/theme/Text';
export { fontType, TXText } from './core/theme/TXText';
export { useAppFonts } from './core/theme/useAppFonts';
