import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { closeDialog, updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { setWAlletTdsData } from './tdsActions';
import { useTaxBlock } from './useTaxBlock';

const mockBlock = { shouldShow: true, title: 'Withdrawal paused' };
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig: () => ({ withdrawBlockModal: mockBlock }) }));
jest.mock('./calls', () => ({
  fetchTDSBlockStatus: async () => ({ success: true, body: { data: { blocked: true } } }),
}));

test('the dialog of the tax block replaces a tax notice that is open, and is shown only once', async () => {
  const store = configureStore({
    reducer: platformReducers,
    // The dialog's data contains functions.
    middleware: (defaults) => defaults({ serializableCheck: false }),
  });
  TorvexPlatform.setStoreInstance(store);
  store.dispatch(updateDialogState({ type: 'TDS_BLOCK_MODAL', data: { title: 'Important TDS update' } }));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  renderHook(() => useTaxBlock('withdrawBlockModal', jest.fn(), jest.fn()), { wrapper });
  await act(async () => {});
  expect(store.getState().dialog).toMatchObject({ type: 'TDS_BLOCK_MODAL', data: { title: mockBlock.title } });

  store.dispatch(closeDialog());
  // New tax data makes the hook check again.
  await act(async () => void store.dispatch(setWAlletTdsData({ refund: null, deductions: { isTdsLiable: true } })));
  expect(store.getState().dialog.type).toBe('NONE');
});
