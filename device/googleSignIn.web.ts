import { onBackKey } from './backKey';
import type { GoogleSignIn } from './googleSignIn.types';

const PAGE = '/google-account';

type PageMessage = { googleToken?: string; googleClosed?: true } | null;

// The page's own server acts as the mail provider: its account page covers the app until an account is chosen.
export const googleSignIn: GoogleSignIn = {
  signIn: () =>
    new Promise((resolve) => {
      const page = document.createElement('iframe');
      page.title = 'Choose an account';
      page.src = PAGE;
      page.style.cssText = 'position:fixed;inset:0;z-index:2000;width:100%;height:100%;border:0;background:#170C29';
      const end = (token?: string) => {
        stopBackKey();
        window.removeEventListener('message', onMessage);
        page.remove();
        resolve(token);
      };
      function onMessage({ source, origin, data }: MessageEvent<PageMessage>) {
        if (source !== page.contentWindow || origin !== window.location.origin) return;
        if (data?.googleToken || data?.googleClosed) end(data.googleToken);
      }
      const stopBackKey = onBackKey(() => {
        end();
        return true;
      });
      window.addEventListener('message', onMessage);
      document.body.append(page);
      // On an online site the page may be missing, and the page shown instead has no button to close it.
      fetch(PAGE).then(
        ({ ok }) => ok || end(),
        () => end(),
      );
    }),
  forget: async () => {},
};
