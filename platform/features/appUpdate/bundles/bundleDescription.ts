import { validFields } from '@/platform/core/utils/validFields';
import { CdnImages } from '@/platform/ui/CdnImages';

export interface BundlePopup {
  highlights: string[];
  title: string;
  header: string;
  message: string;
  /** Shown once the bundle is installed. */
  restartMessage: string;
  imageUrl: string;
}

const DEFAULT_POPUP = {
  highlights: ['Improvements', 'Bug fixes'],
  title: 'New Experience',
  header: 'Update the App',
  message: 'New version available',
  restartMessage: 'Update installed! Please restart the app to see changes',
  imageUrl: '',
};

function parseOptions(text: string | undefined): { silent?: unknown; mandatory?: unknown; popup?: unknown } {
  try {
    return JSON.parse(text ?? '') ?? {};
  } catch {
    return {};
  }
}

/** Reads the options that an update's publisher has written as JSON. Without valid ones, the update is optional. */
export function parseDescription(text: string | undefined) {
  const { silent, mandatory, popup } = parseOptions(text);
  const texts = validFields(DEFAULT_POPUP, popup);
  return {
    silent: Boolean(silent),
    mandatory: Boolean(mandatory),
    popup: { ...DEFAULT_POPUP, ...texts, imageUrl: texts?.imageUrl || CdnImages.updateBundle } as BundlePopup,
  };
}
