import { onBackKey } from './backKey';

/**
 * What a phone shows by itself, outside the app, drawn for a browser that plays one. Only the browser's twins of
 * the phone's services use it. Its number and apps are chosen on the local server's page /sms.
 */
export const ownNumber = (): string => {
  const number = localStorage.getItem('phone:number') ?? '';
  return /^\d{10}$/.test(number) ? number : '';
};
export const hasOneTapApp = (): boolean => localStorage.getItem('phone:oneTap') === 'yes';

/** What reaches the phone from outside while the app runs. */
interface PhoneMessage {
  /** A link of the app, tapped elsewhere. */
  link?: string;
  /** A message of the push service. */
  push?: { type?: string };
}

/** Another page of this browser, such as /sms, sends them. */
export function onPhoneMessage(listener: (message: PhoneMessage) => void): () => void {
  const channel = new BroadcastChannel('phone');
  channel.onmessage = ({ data }) => listener(data);
  return () => channel.close();
}

const INK = '#1B1147';
const GREY = '#6B6485';
const BLUE = '#1756CC';
const base = `box-sizing:border-box;color:${INK};font:15px/1.4 Poppins-Regular,system-ui,sans-serif;`;
const card = 'background:#fff;box-shadow:0 8px 32px #1B114740;border-radius:20px;';

function make(tag: string, style: string, text = '', children: HTMLElement[] = []): HTMLElement {
  const element = document.createElement(tag);
  element.style.cssText = base + style;
  element.textContent = text;
  element.append(...children);
  return element;
}

const button = (text: string, style: string, onPress: () => void) => {
  const element = make('button', `${style}border:0;cursor:pointer;min-height:48px;`, text);
  element.addEventListener('click', onPress);
  return element;
};

interface Question {
  title: string;
  text: string;
  accept: string;
  refuse: string;
}

/** A sheet of the phone's system over the app. */
export function askOnPhone({ title, text, accept, refuse }: Question): Promise<boolean> {
  return new Promise((resolve) => {
    const answer = (isAccepted: boolean) => {
      stopBackKey();
      layer.remove();
      resolve(isAccepted);
    };
    const stopBackKey = onBackKey(() => {
      answer(false);
      return true;
    });
    const sheet = make('div', `${card}display:grid;gap:8px;outline:0;padding:20px;width:100%;`, '', [
      make('div', 'font-size:17px;font-family:Poppins-SemiBold,system-ui;', title),
      make('div', 'margin-bottom:8px;', text),
      button(accept, `background:${BLUE};border-radius:24px;color:#fff;font-family:Poppins-SemiBold,system-ui;`, () =>
        answer(true),
      ),
      button(refuse, `background:none;color:${BLUE};`, () => answer(false)),
    ]);
    sheet.setAttribute('role', 'dialog');
    sheet.setAttribute('aria-label', title);
    const layer = make('div', 'align-items:end;background:#1B114780;display:flex;inset:0;padding:12px;position:fixed;');
    layer.style.zIndex = '2000';
    layer.append(sheet);
    document.body.append(layer);
    sheet.tabIndex = -1;
    sheet.focus();
  });
}

/** A notice at the top, as for any SMS; a tap lets the app read it. It goes with the signal. */
export function showIncomingSms(text: string, onAllowed: () => void, signal: AbortSignal) {
  document.getElementById('incoming-sms')?.remove();
  const close = () => notice.remove();
  const allow = () => {
    close();
    onAllowed();
  };
  const notice = make('div', `${card}align-items:center;display:flex;left:8px;position:fixed;right:8px;top:8px;`, '', [
    make('div', 'flex:1;min-width:0;padding:10px 0 10px 16px;', '', [
      make('div', `color:${GREY};font-size:12px;`, 'SMS · now'),
      make('div', 'font-size:14px;', text),
    ]),
    button('Fill in', `background:none;color:${BLUE};font-family:Poppins-SemiBold,system-ui;padding:0 16px;`, allow),
  ]);
  notice.id = 'incoming-sms';
  notice.style.zIndex = '2000';
  notice.setAttribute('role', 'status');
  document.body.append(notice);
  signal.addEventListener('abort', close);
}
