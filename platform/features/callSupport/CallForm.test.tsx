import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, fireEventAsync, renderAsync, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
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

test('a request that could not be sent is in the form when the player comes back, until it is accepted', async () => {
  const store = configureStore({ reducer: platformReducers });
  const open = async () => {
    await renderAsync(<Form />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
    return screen.getByPlaceholderText('Share your problem');
  };
  const send = async () => {
    await fireEventAsync.press(screen.getByText('Request a Call Back'));
    await screen.unmountAsync();
  };
  jest.mocked(postCallSupportRequest).mockResolvedValueOnce('failed').mockResolvedValueOnce({ accepted: {} });
  fireEvent.changeText(await open(), 'It froze');
  fireEvent.changeText(screen.getByLabelText('Mobile number'), '9876543210');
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
