import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { openAppSettings } from '@/device/links';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { useAuthStore } from '@/platform/core/store/platformState';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { isIos } from '@/platform/core/utils/editions';
import { showMessageHandler, showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { PopupEventsCT } from '@/platform/ui/popups/PopupEvents';
import { Sheet } from '@/platform/ui/popups/Sheet';
import {
  CALENDAR_PERMISSION,
  type CalendarFailure,
  type CalendarPermission,
  getCalendarPermission,
  saveCalendarEvent,
} from './CalendarService';

/** Lets the dialog close before the message appears. */
const SNACKBAR_DELAY_MS = 1_000;

const REFUSED: (CalendarPermission | undefined)[] = [CALENDAR_PERMISSION.RESTRICTED, CALENDAR_PERMISSION.DENIED];

const isoTime = (timeMs: number | string) => new Date(Number(timeMs)).toISOString();

/** Offers to add an event to the phone's calendar. For other games: this one has a reminder dialog of its own. */
export function CalendarEventReminder({ data, onClose }: DialogProps<PlatformDialogs['CALENDAR_EVENT_REMINDER']>) {
  const { starttime, endtime, title = '', tag = '', deepLink, descText, buttonTitle, calendarParams, callback } = data;
  const { userId } = useAuthStore();
  const [isBusy, setIsBusy] = useState(false);
  // Android asks again after the first refusal, iOS never does.
  const refusalOpensSettings = useRef(isIos());

  const explainRefusal = ({ permission }: CalendarFailure) => {
    if (!REFUSED.includes(permission)) return;
    if (refusalOpensSettings.current) void openAppSettings();
    else showToastMessage('Calendar Permission Denied! Enable Permission from Settings');
    refusalOpensSettings.current = true;
  };
  const save = async () => {
    setIsBusy(true);
    const access = await getCalendarPermission(calendarParams, (answer) =>
      sendCTEvent(PopupEventsCT.ALLOW_CALENDAR_ACCESS, { user_Id: userId, access_allowed: answer }),
    );
    if (!access.success) {
      setIsBusy(false);
      explainRefusal(access);
      return;
    }
    const saved = await saveCalendarEvent(title, tag, isoTime(starttime), isoTime(endtime), deepLink);
    if (saved.success) setTimeout(showSavedMessage, SNACKBAR_DELAY_MS);
    callback(saved);
    onClose();
  };
  return (
    <Sheet
      picture={<Image aria-hidden source={{ uri: CdnImages.calendarReminder }} style={styles.picture} />}
      text={descText}
      main={{ title: buttonTitle, isBusy, onPress: () => void save() }}
      onClose={onClose}
    />
  );
}

const showSavedMessage = () =>
  showMessageHandler({
    title: languagesJson.getValue('calendarReminder', 'reminderSuccess'),
    bgColor: COLORS.green1,
  });

const styles = StyleSheet.create({ picture: { height: normalize(84), width: normalize(144) } });
