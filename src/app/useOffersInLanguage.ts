import { useEffect, useRef } from 'react';
import { actionCreator, getConfigAction } from '@/platform';
import { store } from '@/src/core/store';

/** Banners and offers stay in the language they were loaded in, so reload them when the language changes. */
export function useOffersInLanguage(language: string) {
  const last = useRef(language);
  useEffect(() => {
    if (last.current === language) return;
    last.current = language;
    store.dispatch(getConfigAction());
    // For other users they are loaded at the sign-in.
    const { isUserLoggedIn } = store.getState().authStore;
    if (isUserLoggedIn) store.dispatch(actionCreator.splashActions.getBannerConfigJSON());
  }, [language]);
}
