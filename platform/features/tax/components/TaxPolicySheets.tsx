/*
 * Two separate sheets inform players about the tax on withdrawals. The first only shows texts from
 * the configuration. The second words its title by whether the configured date of the policy
 * change has passed, and reports to analytics that it was opened and accepted. While it is open,
 * other events also carry a property that tells which wording was shown.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { removeGenericProperties, trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { checkIfDatePassed, getShortDateTime } from '@/platform/core/utils/dates';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { TdsEvents } from '../events';
import { openTdsPolicy } from '../openTdsPolicy';

const text = textsOf('tdsPolicyInfo');
/**
 * Added to a change at midnight in India, a day makes the UTC date the right one: 1 April 00:00
 * there is 31 March 18:30 in UTC, which becomes 1 April 18:30.
 */
const DAY_MS = 86_400_000;

/** Explains what "no TDS" on a withdrawal means. Can only be closed with its close button. */
export function NoTdsModal({ onClose }: DialogProps) {
  const { noTdsPopupHeading, noTdsPopupDescription } = getConfig('tds_config')?.taxFreeAmount ?? {};
  return (
    <Sheet
      mustAnswer
      hasCloseButton
      picture={<Icon name="info" size={normalize(40)} color={THEME.accent} />}
      title={noTdsPopupHeading}
      text={noTdsPopupDescription}
      onClose={onClose}
    />
  );
}

/** Announces that the tax policy will change, or has changed. Opened once, when the player goes to withdraw money. */
export function PolicyInfoModal({ onClose }: DialogProps) {
  // Has to be a timestamp in milliseconds, as `DAY_MS` is added to it.
  const changeDate = getConfig('tds_config')?.tdsPolicyChangeDate;
  // Without a configured date, the policy counts as changed. That title needs no date, and the row
  // with the date is left out.
  const hasChanged = !changeDate || checkIfDatePassed(changeDate);
  // The policy changes at midnight in India. `getShortDateTime` uses UTC, where it is still the day before.
  const date = changeDate ? getShortDateTime(changeDate + DAY_MS) : undefined;
  // Runs again only if `hasChanged` flips while the sheet is open. The cleanup then removes the
  // old `type` before the new one is set.
  useEffect(() => {
    // The values differ by one letter: 'updated' means that the change has happened, 'update' that
    // it is still to come.
    const type = hasChanged ? 'updated' : 'update';
    const isAddedToLaterEvents = true;
    trackAnalyticsEvent('WITHDRAWAL', TdsEvents.MPF_TDS_INTIMATION_POPUP, {}, isAddedToLaterEvents, { type });
    // Without this, events that are tracked after the sheet has closed would still carry `type`.
    return () => removeGenericProperties(['type']);
  }, [hasChanged]);
  // Of the ways to close the sheet, only this one tracks the click event here.
  const accept = () => {
    onClose();
    trackAnalyticsEvent('WITHDRAWAL', TdsEvents.MPF_TDS_INTIMATION_POPUP_CLICK);
  };
  const readPolicy = () => {
    // Closes the sheet first, so that it isn't left open while the player reads the policy.
    onClose();
    openTdsPolicy('withdrawal');
  };
  // Before the change, the date is part of the title. Afterwards, it gets a row of its own.
  return (
    <Sheet
      ignoresTap
      picture={<Image aria-hidden source={{ uri: CdnImages.tdsInsurance }} style={styles.picture} />}
      title={hasChanged ? text('changedTitle') : stringFormatting(text('title'), [date ?? ''])}
      text={text('policyInfo')}
      main={{ title: text('okayButton'), onPress: accept }}
      second={{ title: text('readPolicy'), onPress: readPolicy }}
      onClose={onClose}
    >
      {hasChanged && date && (
        <View style={styles.date}>
          <TXText type={fontType.BC_13} color={THEME.supportingText} style={styles.grow}>
            {text('effectiveFrom')}
          </TXText>
          <TXText type={fontType.BC_13} weight={FONTS.semiBold}>
            {date}
          </TXText>
        </View>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  picture: { height: normalize(72), width: normalize(72) },
  date: {
    backgroundColor: THEME.raised,
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(12),
    padding: normalize(12),
  },
  grow: { flex: 1 },
});
