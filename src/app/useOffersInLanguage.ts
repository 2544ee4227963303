import { useEffect, useRef } from 'react';
import { actionCreator, getConfigAction } from '@/platform';
import { store } from '@/src/core/store';

/** Reloads banners and offers when the language changes, as the store has them in one language only. */
export function useOffersInLanguage(language: string) {
  const loadedLanguage = useRef(language);
  useEffect(() => {
    if (loadedLanguage.current === language) return;
    loadedLanguage.current = language;
    store.dispatch(getConfigAction());
    // For other users they are loaded at the sign-in.
    const { isUserLoggedIn } = store.getState().authStore;
    if (isUserLoggedIn) store.dispatch(actionCreator.splashActions.getBannerConfigJSON());
  }, [language]);
}
