/*
 * Checks that a notice requested while another dialog is open waits for its turn, and that it is
 * dropped if it is no longer wanted by then. Each notice runs once with either outcome.
 */
import { configureStore } from '@reduxjs/toolkit';
import { closeDialog, updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { openNextNotice } from '@/platform/core/dialogs/openNotice';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformReducers } from '@/platform/root/platformReducers';
import { showTaxPolicy, showTaxUpdate } from './startNotices';

/**
 * Jest moves `jest.mock` above the imports, and lets its factory use outer variables only if their
 * names start with `mock`.
 */
const mockNotice = { shouldShow: true, title: 'Important TDS update' };
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({
  getConfig: () => ({ withdrawTDSUpdateModal: mockNotice }),
}));

test.each([
  ['the TDS rules', 'opens after another dialog', showTaxUpdate, true, 'TDS_BLOCK_MODAL'],
  ['the TDS rules', 'does not open for a player who was sent back from the screen', showTaxUpdate, false, 'NONE'],
  ['the tax policy', 'opens after another dialog', showTaxPolicy, true, 'TDS_POLICY_INFO'],
  ['the tax policy', 'does not open for a player who was sent back from the screen', showTaxPolicy, false, 'NONE'],
])('the notice about %s %s', async (_notice, _name, showNotice, isStillWanted, shown) => {
  // A new store for each row, so that no dialog is left over from the row before.
  const store = configureStore({
    reducer: platformReducers,
    middleware: (defaults) => defaults({ serializableCheck: false }),
  });
  TorvexPlatform.setStoreInstance(store);
  // As on the first visit to the withdraw screen.
  await AsyncStorageProvider.setShowTDSGTMModal(true);
  // Occupies the dialog, so the notice cannot open at once.
  store.dispatch(updateDialogState({ type: 'BLOCKED_INFO' }));
  let isWanted = true;
  await showNotice(() => isWanted);
  // Changes after the notice was requested but before the dialog closes. The condition must
  // therefore be asked again when the notice is about to open; an answer remembered from the
  // request would be true in all rows.
  isWanted = isStillWanted;
  store.dispatch(closeDialog());
  openNextNotice();
  expect(store.getState().dialog.type).toBe(shown);
});
