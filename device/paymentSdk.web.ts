import { coverApp } from './coverApp';
import { paymentPageSdk, type ShowPage } from './paymentPageSdk';

/** Our server's payment page and its API. */
const SERVICE_PATH = '/payment-sdk';
/** Longer than the pause within a double tap. */
const DOUBLE_TAP_MS = 350;

const BUTTON_STYLE = 'min-height:48px;padding:0 20px;border:0;border-radius:14px;font:600 16px sans-serif;color:#fff;';

function createButton(title: string, style: string, onPress: () => void) {
  const element = document.createElement('button');
  element.textContent = title;
  element.style.cssText = BUTTON_STYLE + style;
  element.onclick = onPress;
  return element;
}

/** Creates the view that covers the payment page until it has loaded. */
function createLoadingView(close: () => void) {
  const view = document.createElement('div');
  view.style.cssText =
    'position:absolute;inset:0;display:flex;flex-direction:column;align-items:center;justify-content:center;gap:32px;background:#170C29';
  const spinner = document.createElement('div');
  spinner.role = 'progressbar';
  spinner.ariaLabel = 'Payment';
  spinner.style.cssText =
    'width:36px;height:36px;box-sizing:border-box;border:3px solid #5B43C9;border-top-color:#fff;border-radius:50%';
  spinner.animate([{ transform: 'rotate(0)' }, { transform: 'rotate(360deg)' }], {
    duration: 900,
    iterations: Infinity,
  });
  view.append(spinner, createButton('Back', 'background:none;border:1px solid #5B43C9', close));
  return view;
}

/** Shows our server's payment page in an iframe that covers the app. */
const showPage: ShowPage = (payment, onPageMessage) => {
  const close = () => onPageMessage({ paymentClosed: true });
  const page = document.createElement('iframe');
  page.title = 'Payment';
  page.src = `${SERVICE_PATH}/page`;
  page.style.cssText = 'flex:1;width:100%;border:0';
  const overlay = document.createElement('div');
  overlay.style.cssText =
    'position:fixed;inset:0;z-index:2147483647;display:flex;flex-direction:column;background:#170C29';
  const loadingView = createLoadingView(close);
  overlay.append(page, loadingView);

  function onMessage({ source, origin, data }: MessageEvent) {
    if (source !== page.contentWindow || origin !== window.location.origin) return;
    if (data?.paymentPageReady) {
      loadingView.remove();
      page.contentWindow?.postMessage({ payment }, window.location.origin);
      page.contentWindow?.focus();
    }
    onPageMessage(data);
  }
  window.addEventListener('message', onMessage);
  const uncoverApp = coverApp();
  document.body.append(overlay);
  return {
    remove: () => {
      window.removeEventListener('message', onMessage);
      // Keep an empty overlay for a moment: the second tap of a double tap must not reach the app below.
      overlay.replaceChildren();
      overlay.style.background = 'none';
      uncoverApp();
      setTimeout(() => overlay.remove(), DOUBLE_TAP_MS);
    },
    showUrgentMessage: (message, buttonLabel) => {
      const banner = document.createElement('div');
      banner.role = 'alert';
      // Above the loading view.
      banner.style.cssText =
        'position:relative;z-index:1;display:flex;align-items:center;justify-content:space-between;gap:12px;padding:8px 16px;background:#3F2B8C;color:#fff;font:500 14px sans-serif';
      banner.append(message, createButton(buttonLabel, 'background:#1E8E3E', close));
      overlay.prepend(banner);
    },
  };
};

export const paymentSdk = paymentPageSdk(SERVICE_PATH, showPage);
