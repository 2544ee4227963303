import { ApiCall } from '@/platform';
import { BASE_URL } from '@/src/core/environment';

interface PracticeTable {
  battleURL: string;
  /** One address for each player. Opening it takes that seat; bots play the seats that nobody takes. */
  seats: { playerId: number; colour: string; battleURL: string }[];
}

/** Opens a match without an entry fee. */
export async function openPracticeTable(
  players: number,
): Promise<{ success: true; table: PracticeTable } | { success: false; errorMessage: string }> {
  const url = `${BASE_URL}api/casual/v1/practiceTable`;
  const result = await ApiCall.post<{ data?: PracticeTable }>({ url, data: { players } });
  if (!result.success) return result;
  const { data: table } = result.body;
  return table ? { success: true, table } : { success: false, errorMessage: ApiCall.getErrorMessage(result.body) };
}
