import { ApiCall } from '@/platform';
import { BASE_URL } from '@/src/core/environment';

interface PracticeTable {
  /** The address of the user's own seat. */
  battleURL: string;
  /** The table's address for each player. A client that connects to it takes that seat. Bots play the other seats. */
  seats: { playerId: number; colour: string; battleURL: string }[];
}

/** Opens a match without an entry fee or prize. It needs no search for opponents. */
export async function openPracticeTable(
  playerCount: number,
): Promise<{ success: true; table: PracticeTable } | { success: false; errorMessage: string }> {
  const url = `${BASE_URL}api/casual/v1/practiceTable`;
  const result = await ApiCall.post<{ data?: PracticeTable }>({ url, data: { players: playerCount } });
  if (!result.success) return result;
  const { data: table } = result.body;
  return table ? { success: true, table } : { success: false, errorMessage: ApiCall.getErrorMessage(result.body) };
}
