/*
 * Lets the user pick a period and tick games, variants or sports, then dispatches
 * `downloadSummary` with those choices. `filterBy` decides three things that must stay in step:
 * the list that supplies the rows, the field that serves as a row's id, and the filter that goes
 * into the request. The period and the unticked ids are local state, while the rows and the
 * progress of the download come from the affiliate store. Nothing here closes the sheet after a
 * download.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { DateSheet } from '@/platform/ui/popups/DateSheet';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { calendarDay, DATE_RANGE, endOfDay, getDayText, startOfDay } from '../dateRanges';
import type { DownloadChoices } from '../downloadChoices';
import { downloadSummary, FANTASY_GAME_TYPE } from '../influencerActions';
import type { Earning } from '../records';
import { FANTASY_FILTERS } from '../tables';
import { dispatch, useAffiliate } from '../useAffiliate';

const text = textsOf('settlementFilter');
/**
 * A function, so that the text is looked up at each render and not once when the module loads.
 */
const downloadText = () => languagesJson.getValue('vellionHome', 'download');

type Bound = 'start' | 'end';
/** From the first second of one day to the last second of another, in India. */
type Period = Partial<Record<Bound, Date>>;

// `DateSheet` requires limits. These are wide enough for any report.
const EARLIEST_DAY = new Date(2020, 0, 1);
/**
 * Worked out at each call, so the limit moves on with the current year. Months count from 0, so 11
 * is December: during 2030 this gives 31 December 2031.
 */
const endOfNextYear = () => new Date(new Date().getFullYear() + 1, 11, 31);

/** Downloads a report for a period and some games. Stays open, so that another report is one tap away. */
export function DownloadModal({ data, onClose }: DialogProps<DownloadChoices>) {
  const { filterBy, gameType = 0 } = data;
  const { calls, gameFilter, typeFilter } = useAffiliate();
  // Read from the store, because the dialog may open before the list has loaded.
  const rows: Earning[] = { games: typeFilter, variants: gameFilter, sports: FANTASY_FILTERS }[filterBy] ?? [];
  // The same id is the React key, the tick state and the value sent in the request, so all of them
  // have to go through this function.
  const idOf = (row: Earning) => (filterBy === 'games' ? row.gameType : row.variant) ?? 0;
  const [period, setPeriod] = useState<Period>({});
  const [editedBound, setEditedBound] = useState<Bound>();
  // Keeps what was unticked and not what is ticked, so that rows which load after the dialog has
  // opened start out ticked. With rows 1, 2 and 3 and `[2]` here, `tickedIds` is `[1, 3]`.
  const [untickedIds, setUntickedIds] = useState<(string | number)[]>([]);
  const tickedIds = rows.map(idOf).filter((id) => !untickedIds.includes(id));
  const isDownloading = calls[downloadSummary.type] === 'loading';
  const { start, end } = period;
  // Changes are ignored during a download, so the choices on screen stay those of the report being
  // fetched. `untick` has the same guard.
  const choosePeriod = (next: Period) => !isDownloading && setPeriod(next);
  const untick = (ids: typeof untickedIds) => !isDownloading && setUntickedIds(ids);
  // Unticking adds the id to the exceptions and ticking removes it. With `[2]` unticked, a tap on
  // 3 gives `[2, 3]`, and a tap on 2 gives an empty list.
  const toggle = (id: string | number) =>
    untick(tickedIds.includes(id) ? [...untickedIds, id] : untickedIds.filter((other) => other !== id));

  const download = () => {
    // The main button is disabled in this case too. The check also narrows both bounds to `Date`
    // for the `getTime` calls below.
    if (!start || !end) return;
    // `settled` leaves out matches to come, which have no earnings yet.
    const range = { settled: true, startEpoch: start.getTime(), endEpoch: end.getTime() };
    // All three shapes are built, but only the one under `filterBy` is sent. Variants also need
    // the `gameType` they belong to, which comes from the dialog's data; sports are always sent
    // under the fantasy game type.
    const filters = {
      games: { gameType: tickedIds },
      variants: { gameType, gameVariant: tickedIds },
      sports: { gameType: FANTASY_GAME_TYPE, sportId: tickedIds },
    };
    dispatch(downloadSummary({ ...range, ...filters[filterBy] }));
  };
  // Empties the period and, by clearing the exceptions, ticks every row again. During a download
  // it does nothing, because both calls are guarded.
  const reset = () => {
    choosePeriod({});
    untick([]);
  };
  // Bounds are exact moments, while the fields and the date sheet work with days. This converts
  // for display, and `onSave` goes the other way with `startOfDay` or `endOfDay`.
  const dayOf = (bound?: Date) => bound && calendarDay(bound);
  // Each bound limits the other in the date sheet: the end can't be picked before the start, nor
  // the start after the end. The date error appears when exactly one bound is set, so an untouched
  // period shows no error, although the main button is disabled then as well.
  return (
    <Sheet
      title={downloadText()}
      main={{
        title: downloadText(),
        onPress: download,
        isBusy: isDownloading,
        disabled: !start || !end || !tickedIds.length,
      }}
      second={{ title: text('reset'), onPress: reset }}
      onClose={onClose}
    >
      <Caption title={text('dateRange')} />
      <View style={styles.dates}>
        <DateField day={dayOf(start)} placeholder={text('startDate')} onPress={() => setEditedBound('start')} />
        <MoreIcon name="arrow-right" size={normalize(16)} color={THEME.supportingText} />
        <DateField day={dayOf(end)} placeholder={text('endDate')} onPress={() => setEditedBound('end')} />
      </View>
      {Boolean(start) !== Boolean(end) && <ErrorText title={text('dateError')} />}
      <View style={styles.chips}>
        {DATE_RANGE.map(({ id, title, getPeriod }) => (
          <OpacitySurface key={id} onPress={() => choosePeriod(getPeriod())} style={styles.chip}>
            <TXText type={fontType.BC_12}>{title}</TXText>
          </OpacitySurface>
        ))}
      </View>
      <Caption title={languagesJson.getValue('cricketInningTypes', 'games')} />
      {rows.map((row) => (
        <Checkbox
          key={idOf(row)}
          title={(filterBy === 'games' ? row.gameName : row.variantName) ?? ''}
          isTicked={tickedIds.includes(idOf(row))}
          onPress={() => toggle(idOf(row))}
        />
      ))}
      {!tickedIds.length && <ErrorText title={text('gameError')} />}
      <DateSheet
        isOpen={editedBound !== undefined}
        title={text(editedBound === 'end' ? 'endDate' : 'startDate')}
        date={dayOf(editedBound && period[editedBound])}
        earliest={(editedBound === 'end' && dayOf(start)) || EARLIEST_DAY}
        latest={(editedBound === 'start' && dayOf(end)) || endOfNextYear()}
        onSave={(day) =>
          editedBound &&
          choosePeriod({ ...period, [editedBound]: editedBound === 'start' ? startOfDay(day) : endOfDay(day) })
        }
        onClose={() => setEditedBound(undefined)}
      />
    </Sheet>
  );
}

const Caption = ({ title }: { title: string }) => (
  <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
    {title}
  </TXText>
);

const ErrorText = ({ title }: { title: string }) => (
  <TXText role="alert" type={fontType.BC_12} color={THEME.danger}>
    {title}
  </TXText>
);

/**
 * The label keeps the placeholder in front of the chosen day, because the visible text then shows
 * the day alone and no longer tells start from end.
 */
const DateField = ({ day, placeholder, onPress }: { day?: Date; placeholder: string; onPress: () => void }) => (
  <OpacitySurface
    aria-label={day ? `${placeholder}: ${getDayText(day)}` : placeholder}
    onPress={onPress}
    style={styles.date}
  >
    <TXText
      type={fontType.BC_14}
      weight={day ? FONTS.medium : FONTS.regular}
      color={day ? THEME.text : THEME.faintText}
    >
      {day ? getDayText(day) : placeholder}
    </TXText>
  </OpacitySurface>
);

const Checkbox = ({ title, isTicked, onPress }: { title: string; isTicked: boolean; onPress: () => void }) => (
  <OpacitySurface role="checkbox" aria-checked={isTicked} aria-label={title} onPress={onPress} style={styles.checkbox}>
    <Icon
      name={isTicked ? 'check-square-fill' : 'square'}
      size={normalize(22)}
      color={isTicked ? THEME.accent : THEME.faintText}
    />
    <TXText type={fontType.BC_14}>{title}</TXText>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  dates: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  date: {
    backgroundColor: THEME.field,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(14),
    borderWidth: 1,
    flex: 1,
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(12),
  },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: normalize(8) },
  chip: {
    borderColor: THEME.fieldLine,
    borderRadius: normalize(10),
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(12),
  },
  checkbox: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 48 },
});
