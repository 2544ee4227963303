import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { shownMessages } from '@/device/messages';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { platformReducers } from '@/platform/root/platformReducers';
import { Help } from './Help';
import { reportIssue } from './reportIssue';

jest.mock('./reportIssue');

const store = configureStore({ reducer: platformReducers });
TorvexPlatform.setStoreInstance(store);
const signIn = (userId: number) =>
  store.dispatch(startSessionSucceed({ data: { loggedInUserId: userId, sid: `s${userId}` } }));
const game = { id: 17, idType: 1, gamename: 'Zave Quorvane' };

function open() {
  render(<Help gameInfo={game} onClose={() => {}} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  return screen.getByLabelText('Issue');
}

/** Sends a report and closes its sheet. Returns a function that lets the response arrive. */
function sendAndClose(issue: string) {
  let respond = (_result: ApiResult) => {};
  jest.mocked(reportIssue).mockReturnValueOnce(
    new Promise((resolve) => {
      respond = resolve as typeof respond;
    }),
  );
  fireEvent.changeText(open(), issue);
  fireEvent.changeText(screen.getByLabelText('Email'), 'asha@mail.test');
  fireEvent.press(screen.getByText('Submit'));
  screen.unmount();
  return (result: object) => act(async () => respond(result as ApiResult));
}

test('the next user is not told that a report could not be sent', async () => {
  signIn(7);
  const respond = sendAndClose('It froze');
  signIn(8);
  await respond({ success: false, errorMessage: 'Network Error' });
  expect(shownMessages().toasts).toEqual([]);
});

test('a player who has closed the sheet is told if the report could not be sent', async () => {
  const respond = sendAndClose('It froze');
  await respond({ success: false, errorMessage: 'Network Error' });
  expect(shownMessages().toasts.map(({ text }) => text)).toEqual([expect.stringContaining('could not be sent')]);
  expect(open()).toHaveDisplayValue('It froze');
});

test('a report that is accepted late does not delete what the player has written since', async () => {
  const respond = sendAndClose('It froze');
  fireEvent.changeText(open(), 'It froze twice');
  await respond({ success: true, body: { status: { success: true } } });
  screen.unmount();
  expect(open()).toHaveDisplayValue('It froze twice');
});
