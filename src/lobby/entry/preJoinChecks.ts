import { actionCreator } from '@/platform';
import { ShowToast } from '@/src/core/ShowToast';
import { store } from '@/src/core/store';
import { blockStatus, cumulativeAPI } from '@/src/network/lobbyCalls';

// What the server says before a player pays for a game. Each check tells whether the player may go on, and tells the
// player why not, unless nobody wants to know any more. The server decides again at the join.

const { updateDialogState } = actionCreator.dialogActions;

const always = () => true;

/** Whether all buy-ins so far leave room for one more. Without an answer they do. */
export async function checkCumulativeAPIResponse(
  gameId: number,
  buyInAmount: number,
  popupRoute: string,
  isWanted = always,
): Promise<boolean> {
  const result = await cumulativeAPI();
  if (!isWanted()) return false;
  const {
    cumulativeBuyinKycPopup,
    cumulativeBuyinKycPopupMessage: message,
    userTotalBuyInAmount,
    userTotalBuyInLimit,
  } = (!result.isError && result.data) || {};
  if (!buyInAmount || !cumulativeBuyinKycPopup) return true;
  const trackingProps = {
    popupRoute,
    criteria: `${popupRoute}_BUYIN_${userTotalBuyInLimit}`,
    gameType: 'CASUAL',
    gameId,
    message,
    buyInAmount,
    userTotalBuyInAmount,
    userTotalBuyInLimit,
  };
  const data = { kycModalType: 'paidGamesBlocked', limitText: message, trackingProps };
  store.dispatch(updateDialogState({ type: 'POPUP_KYC', data }));
  return false;
}

/** Whether the user's account may join. Free games are open to all, but not while the server is out of reach. */
export async function handleBlockStatusResponse(entryFee: number, isWanted = always): Promise<boolean> {
  const result = await blockStatus();
  if (!isWanted()) return false;
  if (result.isError) {
    ShowToast('Something went wrong. Please retry');
    return false;
  }
  const { isJoinContestBlocked, showJoinContestKyc, showPaymentProof } = result.data ?? {};
  if (!entryFee || !isJoinContestBlocked) return true;
  if (showPaymentProof) {
    const data = { paymentProofModalType: 'paidGamesBlocked' };
    store.dispatch(updateDialogState({ type: 'POPUP_PAYMENT_PROOF', data }));
  } else if (showJoinContestKyc) {
    const trackingProps = { popupRoute: 'GAME_PLAY', criteria: 'FRAUD_ADD_CASH', gameType: 'VEVO' };
    store.dispatch(updateDialogState({ type: 'POPUP_KYC', data: { kycModalType: 'paidGamesBlocked', trackingProps } }));
  } else {
    const text = 'Your account cannot join paid games. Please write to';
    store.dispatch(updateDialogState({ type: 'BLOCKED_INFO', data: { text } }));
  }
  return false;
}
