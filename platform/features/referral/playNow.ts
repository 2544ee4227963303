import { hasScreen, navigate } from '@/platform/core/navigation';
import { playNowPressed } from './events';

/**
 * Opens the screen that the server has specified for a task of the player's own referral journey, such as the lobby.
 */
export function playNow(playerId: number | string | undefined, screen: string) {
  playNowPressed(playerId);
  // The cast stands for any screen that needs no parameters.
  if (hasScreen(screen)) navigate(screen as 'InviteFriends');
}
