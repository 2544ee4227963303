/*
 * Opens the platform's dialogs with sample data, without the situations that normally lead to
 * them. A table maps each button's label to a notice, and a press hands that notice to the
 * platform. Just the calendar reminders report back: their result appears as a text after the
 * buttons.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openNotice } from '@/platform';
import { Button } from '@/src/ui/Button';
import { Text } from '@/src/ui/Text';

/**
 * Taken from the function's parameter, so the samples below are checked against the types that the
 * platform accepts.
 */
type Notice = Parameters<typeof openNotice>[0];

/**
 * Rounding up to this unit and adding one more gives the event's start: 10:20 becomes 11:00 and
 * then 12:00, while exactly 10:00 becomes 11:00. The hours are those of UTC.
 */
const HOUR_MS = 3_600_000;
/** When the event begins: on a full hour, in one to two hours. Constant, so that a repeated reminder is recognised. */
const EVENT_START = Math.ceil(Date.now() / HOUR_MS) * HOUR_MS + HOUR_MS;

/** What the ID in an issue report identifies. */
const ID_TYPE = { MATCH: 1, CASUAL_GAME_IN_HISTORY: 6 } as const;

/** The gallery's section with dialogs that are hard to reach in the app. Each button opens one. */
export function Notices() {
  // Shared by both reminders, so a later result replaces the earlier one. It is empty until the
  // first callback.
  const [reminderResult, setReminderResult] = useState('');
  // The reminders differ in nothing but their link. With the same title and time, they show
  // whether a second event is told apart from a repeated one.
  const calendarReminder = (deepLink: string): Notice => ({
    type: 'CALENDAR_EVENT_REMINDER',
    data: {
      starttime: EVENT_START,
      endtime: EVENT_START + HOUR_MS / 2,
      title: 'Zave tournament',
      tag: 'Registration opens',
      deepLink,
      descText: 'Shall we remind you when the registration opens?',
      buttonTitle: 'Add to Calendar',
      callback: (result) => setReminderResult(result.success ? 'saved' : result.errorType),
    },
  });
  // The labels are also the React keys. The table is built anew in each render, but the callback
  // of a notice that is already open still works, since React keeps the state setter the same.
  const notices: Record<string, Notice> = {
    'Report an issue': { type: 'HELP', data: { id: 17, idType: ID_TYPE.MATCH, gamename: 'Zave Quorvane' } },
    'Report, 25 characters': {
      type: 'HELP',
      data: {
        id: 17,
        idType: ID_TYPE.CASUAL_GAME_IN_HISTORY,
        gamename: 'Zave | Quick',
        showSuccessToast: true,
        issueCharacterLimit: 25,
      },
    },
    'Claimed reward': { type: 'MISSION_CLAIM_SUCCESS', data: { reward: '₹50 + #dc#25' } },
    'Remind me': calendarReminder('zariviruzeze://x/gamelobby?tournament=1'),
    'Remind me of another': calendarReminder('zariviruzeze://x/gamelobby?tournament=2'),
    'No money moves': {
      type: 'TDS_BLOCK_MODAL',
      data: {
        title: 'Withdrawals are paused',
        description: 'We are working out the tax of the year that has ended.',
        descriptionList: ['They are back in %s at the latest', 'Your money stays where it is'],
        descriptionListReplaceText: '15 mins',
      },
    },
    'Instant address check': { type: 'INSTANT_ADDRESS_VERIFICATION', data: { source: 'deposit' } },
    'Address in a banned state': { type: 'BANNED_ADDRESS_DOCUMENT', data: {} },
    'Monthly limit': { type: 'ADD_CASH_LIMIT_REACHED', data: { isDaily: false, limit: 100_000 } },
  };
  return (
    <View style={styles.list}>
      {Object.entries(notices).map(([name, notice]) => (
        <Button key={name} type="PURPLE" text={name} height={48} onPress={() => openNotice(notice)} />
      ))}
      <Text>{reminderResult}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ list: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
