import { fitted } from '@/platform/core/utils/fitted';
import { CdnImages } from '@/platform/ui/CdnImages';

export interface BundlePopup {
  highlights: string[];
  title: string;
  header: string;
  message: string;
  /** Once it is installed. */
  restartMessage: string;
  imageUrl: string;
}

const TEXTS = {
  highlights: ['Improvements', 'Bug fixes'],
  title: 'New Experience',
  header: 'Update the App',
  message: 'New version available',
  restartMessage: 'Update installed! Please restart the app to see changes',
  imageUrl: '',
};

function recordIn(text: string | undefined): { silent?: unknown; mandatory?: unknown; popup?: unknown } {
  try {
    return JSON.parse(text ?? '') ?? {};
  } catch {
    return {};
  }
}

/** What its publisher wants; a text that cannot be read makes it an optional update with the usual words. */
export function descriptionOf(text: string | undefined) {
  const { silent, mandatory, popup } = recordIn(text);
  const told = fitted(TEXTS, popup);
  return {
    silent: Boolean(silent),
    mandatory: Boolean(mandatory),
    popup: { ...TEXTS, ...told, imageUrl: told?.imageUrl || CdnImages.updateBundle } as BundlePopup,
  };
}
