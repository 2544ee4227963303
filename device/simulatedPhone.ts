import { onBackKey } from './backKey';
import { coverApp } from './coverApp';

// In a browser, the app also has to show what a phone's system would: dialogs, and notifications of text messages.

/** Returns the phone number that was entered on the local server's page /sms, or "" without a valid one. */
export const simulatedPhoneNumber = (): string => {
  const number = localStorage.getItem('phone:number') ?? '';
  return /^\d{10}$/.test(number) ? number : '';
};
/** Whether the simulated phone has the app with which players can sign in without a code. Also set on /sms. */
export const hasOneTapApp = (): boolean => localStorage.getItem('phone:oneTap') === 'yes';

/** An event from outside that reaches the phone while the app runs. */
interface PhoneMessage {
  /** A link to the app that was opened elsewhere. */
  link?: string;
  /** A push message. */
  push?: { type?: string };
}

/** Listens to other pages of this browser, such as /sms, which simulate such events. Returns a function to stop. */
export function onPhoneMessage(listener: (message: PhoneMessage) => void): () => void {
  const channel = new BroadcastChannel('phone');
  channel.onmessage = ({ data }) => listener(data);
  return () => channel.close();
}

const INK = '#1B1147';
const GREY = '#6B6485';
const BLUE = '#1756CC';
/** Above all screens, but below popups. */
const Z_INDEX = '2000';
const baseStyle = `box-sizing:border-box;color:${INK};font:15px/1.4 Poppins-Regular,system-ui,sans-serif;`;
const cardStyle = 'background:#fff;box-shadow:0 8px 32px #1B114740;border-radius:20px;';

function createStyledElement(tag: string, style: string, text = '', children: HTMLElement[] = []): HTMLElement {
  const element = document.createElement(tag);
  element.style.cssText = baseStyle + style;
  element.textContent = text;
  element.append(...children);
  return element;
}

const createButton = (text: string, style: string, onPress: () => void) => {
  const element = createStyledElement('button', `${style}border:0;cursor:pointer;min-height:48px;`, text);
  element.addEventListener('click', onPress);
  return element;
};

interface SystemDialog {
  title: string;
  text: string;
  accept: string;
  refuse: string;
}

/** Shows a system dialog over the app. Resolves with whether the user accepted. */
export function showSystemDialog({ title, text, accept, refuse }: SystemDialog): Promise<boolean> {
  return new Promise((resolve) => {
    const close = (isAccepted: boolean) => {
      stopBackKey();
      layer.remove();
      uncoverApp();
      resolve(isAccepted);
    };
    const stopBackKey = onBackKey(() => {
      close(false);
      return true;
    });
    const sheet = createStyledElement(
      'div',
      `${cardStyle}display:grid;gap:8px;outline:0;padding:20px;width:100%;`,
      '',
      [
        createStyledElement('div', 'font-size:17px;font-family:Poppins-SemiBold,system-ui;', title),
        createStyledElement('div', 'margin-bottom:8px;', text),
        createButton(
          accept,
          `background:${BLUE};border-radius:24px;color:#fff;font-family:Poppins-SemiBold,system-ui;`,
          () => close(true),
        ),
        createButton(refuse, `background:none;color:${BLUE};`, () => close(false)),
      ],
    );
    sheet.setAttribute('role', 'dialog');
    sheet.setAttribute('aria-label', title);
    const layer = createStyledElement(
      'div',
      'align-items:end;background:#1B114780;display:flex;inset:0;padding:12px;position:fixed;',
    );
    layer.style.zIndex = Z_INDEX;
    layer.append(sheet);
    const uncoverApp = coverApp();
    document.body.append(layer);
    sheet.tabIndex = -1;
    sheet.focus();
  });
}

/** Shows a text message until the signal aborts. Its button "Fill in" lets the app read it, as on Android. */
export function showIncomingSms(text: string, onAllowed: () => void, signal: AbortSignal) {
  document.getElementById('incoming-sms')?.remove();
  const close = () => notice.remove();
  const allow = () => {
    close();
    onAllowed();
  };
  const notice = createStyledElement(
    'div',
    `${cardStyle}align-items:center;display:flex;left:8px;position:fixed;right:8px;top:8px;`,
    '',
    [
      createStyledElement('div', 'flex:1;min-width:0;padding:10px 0 10px 16px;', '', [
        createStyledElement('div', `color:${GREY};font-size:12px;`, 'SMS · now'),
        createStyledElement('div', 'font-size:14px;', text),
      ]),
      createButton(
        'Fill in',
        `background:none;color:${BLUE};font-family:Poppins-SemiBold,system-ui;padding:0 16px;`,
        allow,
      ),
    ],
  );
  notice.id = 'incoming-sms';
  notice.style.zIndex = Z_INDEX;
  notice.setAttribute('role', 'status');
  document.body.append(notice);
  signal.addEventListener('abort', close);
}
