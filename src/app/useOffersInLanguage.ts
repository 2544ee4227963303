import { useEffect, useRef } from 'react';
import { actionCreator, getConfigAction } from '@/platform';
import { store } from '@/src/core/store';

/** Banners and offers keep the language that was spoken when they came: after a change they are taken over anew. */
export function useOffersInLanguage(language: string) {
  const last = useRef(language);
  useEffect(() => {
    if (last.current === language) return;
    last.current = language;
    store.dispatch(getConfigAction());
    // Whoever signs in gets them then.
    const { isUserLoggedIn } = store.getState().authStore;
    if (isUserLoggedIn) store.dispatch(actionCreator.splashActions.getBannerConfigJSON());
  }, [language]);
}
