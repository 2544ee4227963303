import { loadCalendarService, registerLazyDialog } from '@/platform';
import { lobbyDialogs } from '@/src/core/dialogs/lobbyDialogs';
import type { Advert } from '../adverts/AdvertisementBanner';
import type { ConfirmationInfo } from '../contest/ContestConfirmationModal';
import type { ContestIntroInfo } from '../contest/ContestIntro';
import type { FtuxInfo } from '../promotions/FtuxModal';
import type { FreeGamesInfo } from '../promotions/UnlimitedFreeGames';
import type { DcConfirmationInfo } from './BattleDcConfirmationn';
import type { ReminderInfo } from './CalendarEventReminder';
import type { PaymentInfo } from './ConfirmBattlePayment';
import { HowToPlay, type HowToPlayInfo } from './HowToPlay';
import type { LowBalanceInfo } from './LowBalance';
import { SortCashGames, type SortInfo } from './SortCashGames';
import type { TimedTableInfo } from './TimedTableEventDetail';

// Maps the names of most lobby dialogs to their data and components. `updateDialogAction(name, data)` opens a dialog.

declare global {
  interface LobbyDialogs {
    CONTEST_INTRO: ContestIntroInfo;
    CONTEST_CONFIRMATION: ConfirmationInfo;
    CASH_GAME_HOW_TO_PLAY: HowToPlayInfo;
    LOW_BALANCE: LowBalanceInfo;
    CONFIRM_BATTLE_PAYMENT: PaymentInfo;
    BATTLE_DC_CONFIRMATION: DcConfirmationInfo;
    SORT_CASH_GAMES: SortInfo;
    TIMED_TABLE_DETAIL: TimedTableInfo;
    /** The table address of the match that is still running. */
    GAME_REJOIN: { battleurl: string };
    ADVERTISEMENT_BANNER: Advert;
    CALENDAR_EVENT_REMINDER: ReminderInfo;
    FTUX_MODAL: FtuxInfo;
    UNLIMITED_FREE_GAMES: FreeGamesInfo;
  }
}

// These two are small, and the first ones that a new player opens, so they load together with this file.
registerLazyDialog(lobbyDialogs, 'CASH_GAME_HOW_TO_PLAY', async () => HowToPlay);
registerLazyDialog(lobbyDialogs, 'SORT_CASH_GAMES', async () => SortCashGames);
registerLazyDialog(lobbyDialogs, 'CONTEST_INTRO', async () => (await import('../contest/ContestIntro')).ContestIntro);
registerLazyDialog(
  lobbyDialogs,
  'CONTEST_CONFIRMATION',
  async () => (await import('../contest/ContestConfirmationModal')).ContestConfirmationModal,
);
registerLazyDialog(lobbyDialogs, 'LOW_BALANCE', async () => (await import('./LowBalance')).LowBalanceDialog);
registerLazyDialog(
  lobbyDialogs,
  'CONFIRM_BATTLE_PAYMENT',
  async () => (await import('./ConfirmBattlePayment')).ConfirmBattlePayment,
);
registerLazyDialog(
  lobbyDialogs,
  'BATTLE_DC_CONFIRMATION',
  async () => (await import('./BattleDcConfirmationn')).BattleDcConfirmationn,
);
registerLazyDialog(
  lobbyDialogs,
  'TIMED_TABLE_DETAIL',
  async () => (await import('./TimedTableEventDetail')).TimedTableEventDetail,
);
registerLazyDialog(
  lobbyDialogs,
  'GAME_REJOIN',
  async () => (await import('@/src/matchmaking/dialogs/RejoinGame')).RejoinGame,
);
registerLazyDialog(
  lobbyDialogs,
  'ADVERTISEMENT_BANNER',
  async () => (await import('../adverts/AdvertisementBanner')).AdvertisementBanner,
);
registerLazyDialog(lobbyDialogs, 'CALENDAR_EVENT_REMINDER', async () => {
  // The dialog's button needs the calendar service: load it before the dialog opens.
  await loadCalendarService();
  return (await import('./CalendarEventReminder')).CalendarEventReminder;
});
registerLazyDialog(lobbyDialogs, 'FTUX_MODAL', async () => (await import('../promotions/FtuxModal')).FtuxModal);
registerLazyDialog(
  lobbyDialogs,
  'UNLIMITED_FREE_GAMES',
  async () => (await import('../promotions/UnlimitedFreeGames')).UnlimitedFreeGames,
);
