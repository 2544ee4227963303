import { chatSupportUrl, navigate, showToastMessage } from '@/platform';
import { store } from '@/src/core/store';
import { getChatbotAuthToken } from '@/src/network/lobbyCalls';

/**
 * The chat page knows the user by the session, so its address goes to that page alone: it is never logged. Whoever has
 * gone elsewhere before the answer came is not called back.
 */
export async function openSupportChat(header: string, isWaitedFor: () => boolean) {
  const token = await getChatbotAuthToken();
  const { isUserLoggedIn, sessionId } = store.getState().authStore;
  if (!isUserLoggedIn || !isWaitedFor()) return;
  if (!token || !sessionId) return showToastMessage('The chat cannot be reached. Please try again.');
  const query = `wm-session-id=${encodeURIComponent(sessionId)}&token=${encodeURIComponent(token)}`;
  navigate('Guide', { guideUrl: `${chatSupportUrl()}?${query}`, header });
}
