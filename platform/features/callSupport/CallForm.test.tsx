import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, fireEventAsync, renderAsync, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { shownMessages } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { platformReducers } from '@/platform/root/platformReducers';
import { CallForm } from './CallForm';
import { postCallSupportRequest } from './calls';
import { STATUS_TYPE_CONSTANT } from './statuses';
import { useCallSupport } from './useCallSupport';

jest.mock('./calls');

function Form() {
  const { postRequest } = useCallSupport(() => {});
  return <CallForm status={STATUS_TYPE_CONSTANT.CAN_RAISE_REQUEST} postRequest={postRequest} />;
}

const store = configureStore({ reducer: platformReducers });
TorvexPlatform.setStoreInstance(store);
const PLAYER = 7;
const NEXT_USER = 8;
const signIn = (userId: number) =>
  store.dispatch(startSessionSucceed({ data: { loggedInUserId: userId, sid: `s${userId}` } }));

async function open() {
  await renderAsync(<Form />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  return screen.getByPlaceholderText('Share your problem');
}

async function send() {
  await fireEventAsync.press(screen.getByText('Request a Call Back'));
  await screen.unmountAsync();
}

test.each([
  ['the next user is not told that', NEXT_USER, []],
  ['a player who has left the form is told if', PLAYER, [{ text: expect.stringContaining('try raising a request') }]],
])('%s the request could not be sent', async (_name, userAtResponse, toasts) => {
  let fail = () => {};
  jest.mocked(postCallSupportRequest).mockReturnValueOnce(
    new Promise((resolve) => {
      fail = () => resolve('failed');
    }),
  );
  signIn(PLAYER);
  fireEvent.changeText(await open(), 'It froze');
  fireEvent.changeText(screen.getByLabelText('Mobile number'), '9876543210');
  await send();
  signIn(userAtResponse);
  await act(async () => fail());
  expect(shownMessages().toasts).toMatchObject(toasts);
});

test('a request that failed or was refused is in the form when the player comes back, until it is accepted', async () => {
  jest
    .mocked(postCallSupportRequest)
    .mockResolvedValueOnce('failed')
    .mockResolvedValueOnce({ refusal: 'Our lines are full.' })
    .mockResolvedValueOnce({ accepted: {} });
  fireEvent.changeText(await open(), 'It froze');
  fireEvent.changeText(screen.getByLabelText('Mobile number'), '9876543210');
  await send();
  expect(await open()).toHaveDisplayValue('It froze');
  await send();
  expect(await open()).toHaveDisplayValue('It froze');
  await send();
  expect(await open()).toHaveDisplayValue('');
});

test('a number that lacks a digit is reported once the player has left the field', async () => {
  await renderAsync(<CallForm status={STATUS_TYPE_CONSTANT.CAN_RAISE_REQUEST} postRequest={async () => {}} />);
  fireEvent.changeText(screen.getByLabelText('Mobile number'), '987654321');
  expect(screen.queryByText(/valid/)).toBeNull();
  fireEvent(screen.getByLabelText('Mobile number'), 'blur');
  expect(screen.getByText(/valid/)).toBeTruthy();
});
