import { isStillThere } from '@/src/core/isStillThere';
import { ShowToast } from '@/src/core/ShowToast';
import { store } from '@/src/core/store';
import { FEE_WAIT_MS, inTime } from '@/src/lobby/entry/continueSearch';
import { feeNews, type SeenFee } from '@/src/lobby/entry/feeNews';
import { fetchGameDetail } from '@/src/lobby/state/fetchGameDetail';

/** The last look before the server is asked to search, which takes money by itself. Otherwise a message says why not. */
export async function mayJoin(battleId: number | string, seenFee: SeenFee | false, pressedAt: number) {
  const known = () => store.getState().cashGame.battles[battleId];
  // After a reload in the middle of a search its battle has told the fee.
  const seen = seenFee || known();
  await inTime(fetchGameDetail(), FEE_WAIT_MS);
  if (!(await isStillThere(pressedAt))) return false;
  // What is not on offer any more the server refuses.
  const battle = known();
  const news = seen && battle && feeNews(seen, battle);
  if (news) ShowToast(news);
  return !news;
}
