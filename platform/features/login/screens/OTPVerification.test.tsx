import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { OTPVerification } from './OTPVerification';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
/** The codes that were sent to the server, and a function that refuses the last one. */
const mockSent: string[] = [];
let mockRefuse = () => {};
jest.mock('../loginOperations', () => ({
  loginOperations: () => ({
    onVerifyOTPButtonPressed: ({ otp }: { otp: string }) =>
      new Promise((resolve) => {
        mockSent.push(otp);
        mockRefuse = () => resolve({ ok: false, error: { message: 'Wrong code' } });
      }),
  }),
}));

test.each([
  ['is checked next', false, ['1111', '2222']],
  ['does not sign in a user who has gone back to change the number', true, ['1111']],
])('a code that arrives while a wrong one is checked %s', async (_behaviour, goesBack, sent) => {
  mockSent.splice(0);
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store as never);
  const navigation = { addListener: () => () => {} };
  const route = { params: { mobile: '9876543210' } };
  render(
    <Provider store={store}>
      <OTPVerification navigation={navigation as never} route={route as never} />
    </Provider>,
  );
  for (const code of ['1111', '2222']) {
    const field = screen.getByLabelText(/9876543210/);
    fireEvent.changeText(field, code);
    fireEvent(field, 'submitEditing');
  }
  if (goesBack) screen.unmount();
  await act(async () => mockRefuse());
  expect(mockSent).toEqual(sent);
});
