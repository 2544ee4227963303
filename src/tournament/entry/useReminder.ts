import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { loadCalendarService } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { HOST_URL } from '@/src/core/environment';
import { store } from '@/src/core/store';
import { buttonPressed } from '../events';

const EVENT_DURATION_MS = 30 * 60_000;

/** The calendar that the app creates on the phone for its reminders. */
const calendarDetails = {
  title: 'Reminders',
  name: 'Zave Quorvane',
  ownerAccount: 'Zave Quorvane',
  accessLevel: 'owner',
  color: '#fff',
  source: { name: 'Zave Quorvane', isLocalAccount: true },
  entityType: 'event',
} as const;

/** Adds the id, because reminders are found by time and link, and two tournaments may open at the same time. */
function reminderLink(deeplink: string, tournamentId: number): string {
  const tournamentsTab = deeplink || `${HOST_URL}/gamelobby?tab=TWO`;
  return `${tournamentsTab}${tournamentsTab.includes('?') ? '&' : '?'}tournamentId=${tournamentId}`;
}

function eventOf({ tournamentId, scheduleInfo }: CasualTournament) {
  const startTime = Number(scheduleInfo?.registrationOpenTime);
  const deepLink = reminderLink(store.getState().tournament.tournamentDeeplink, tournamentId);
  return { startTime, endTime: startTime + EVENT_DURATION_MS, deepLink };
}

async function isInCalendar(tournament: CasualTournament): Promise<boolean> {
  const CalendarService = await loadCalendarService();
  const access = await CalendarService.checkCalendarPermission();
  if (!access.success || access.permission !== 'authorized') return false;
  const { startTime, endTime, deepLink } = eventOf(tournament);
  const found = await CalendarService.checkEvent(
    new Date(startTime).toISOString(),
    new Date(endTime).toISOString(),
    deepLink,
  );
  return found.success && found.eventStatus;
}

/** For the button "Remind me": whether the calendar has a reminder for the registration, and how to add one. */
export function useReminder(tournament: CasualTournament, isDetail: boolean) {
  const { tournamentId, desc, prizeInfo } = tournament;
  const [state, setState] = useState<'checking' | 'notSet' | 'set'>('checking');
  // biome-ignore lint/correctness/useExhaustiveDependencies: each poll returns a new object for the same tournament.
  const check = useCallback(() => {
    isInCalendar(tournament).then(
      (isSet) => setState(isSet ? 'set' : 'notSet'),
      () => setState('notSet'),
    );
  }, [tournamentId, desc?.state]);
  // Also when the player returns to the list, because the reminder may have been set in the details.
  useFocusEffect(check);
  const press = () => {
    buttonPressed('REMIND ME', tournament, isDetail);
    if (state !== 'notSet') return;
    const name = desc?.name ?? '';
    updateDialogAction('CALENDAR_EVENT_REMINDER', {
      ...eventOf(tournament),
      tag: name,
      title: `Play Zave Quorvane’s ${name} Zave tournament`,
      callback: check,
      calendarParams: calendarDetails,
      entryValue: prizeInfo?.entryFee ?? 0,
    });
  };
  return { state, press };
}
