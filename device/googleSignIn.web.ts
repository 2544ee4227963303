import { onBackKey } from './backKey';
import { coverApp } from './coverApp';
import type { GoogleSignIn } from './googleSignIn.types';

const ACCOUNT_PAGE = '/google-account';

/** What the account page sends: the chosen account's token, or that the user closed the page. */
type PageMessage = { googleToken?: string; googleClosed?: true } | null;

/** The local server stands in for Google: its account page covers the app until the user chooses an account. */
export const googleSignIn: GoogleSignIn = {
  signIn: () =>
    new Promise((resolve) => {
      const page = document.createElement('iframe');
      page.title = 'Choose an account';
      page.src = ACCOUNT_PAGE;
      page.style.cssText = 'position:fixed;inset:0;z-index:2000;width:100%;height:100%;border:0;background:#170C29';
      const end = (token?: string) => {
        stopBackKey();
        window.removeEventListener('message', onMessage);
        page.remove();
        uncoverApp();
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
      const uncoverApp = coverApp();
      document.body.append(page);
      page.focus();
      // On a public site the account page may be missing. The error page shown instead has no button to close it.
      fetch(ACCOUNT_PAGE).then(
        (reply) => {
          if (!reply.ok) end();
        },
        () => end(),
      );
    }),
  forget: async () => {},
};
