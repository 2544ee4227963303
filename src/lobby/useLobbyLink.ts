import { useEffect } from 'react';
import { navigate } from '@/platform';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { sendAction } from '@/src/core/sendAction';
import { POPUP } from '../core/enumerations';
import { variantIndexOfLink } from './cashGames/battleFilters';
import type { LobbyParams } from './routes';
import { GAMES, TAB_ACTIONS, TOURNAMENTS } from './state/tabs';

/** Opens the lobby's tab that a link names, each time a link is followed. */
export function useLinkedTab(link: LobbyParams | undefined) {
  useEffect(() => {
    if (link?.tab) sendAction(TAB_ACTIONS.TAB_CHANGE, link.tab === 'TWO' ? TOURNAMENTS : GAMES);
  }, [link]);
}

/** Opens the tab, the battles' variant and the dialog that a link to the lobby names. Returns the link's parameters. */
export function useLobbyLink(link: LobbyParams | undefined): LobbyParams {
  const { popup, templateId: battleId, src: source = 'Deeplink_link', intro } = link ?? {};
  useLinkedTab(link);
  useEffect(() => {
    if (link?.tab !== 'ONE' || !link.subtab) return;
    // The filter that the player has chosen could hide the battle that the link is about.
    sendAction(TAB_ACTIONS.BATTLE_CHOICE_CHANGE, { variantIndex: variantIndexOfLink(link.subtab), filterIndex: 0 });
  }, [link]);
  useEffect(() => {
    if (popup === POPUP.KESTRIN_INTRO) updateDialogAction('CONTEST_INTRO', { battleId, source });
    else if (popup === POPUP.CONTEST_CONFIRM) {
      updateDialogAction('CONTEST_CONFIRMATION', { battleId, source, isIntro: Boolean(intro) });
    } else return;
    // Replace the link's parameters by those of the battles' tab. Otherwise nothing would change if the player followed
    // the same link again.
    navigate(ROUTE_NAMES.Lobby, { tab: 'ONE' });
  }, [popup, battleId, source, intro]);
  return link ?? {};
}
