import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { DateSheet } from '@/platform/ui/popups/DateSheet';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { calendarDay, DATE_RANGE, endOfDay, getDayText, startOfDay } from '../dateRanges';
import type { DownloadChoices } from '../downloadChoices';
import { downloadSummary, FANTASY_GAME_TYPE } from '../influencerActions';
import type { Earning } from '../records';
import { FANTASY_FILTERS } from '../tables';
import { dispatch, useAffiliate, useCallState } from '../useAffiliate';

const text = textsOf('settlementFilter');
const downloadText = () => languagesJson.getValue('vellionHome', 'download');

type Field = 'start' | 'end';
type Bounds = Partial<Record<Field, Date>>;

const EARLIEST = new Date(2020, 0, 1);
const nextYear = () => new Date(new Date().getFullYear() + 1, 11, 31);

/** Chooses the period and the games of a report. Stays open, so that another report is one tap away. */
export function DownloadModal({ data, onClose }: DialogProps<DownloadChoices>) {
  const { of, gameType = 0 } = data;
  const { calls, gameFilter, typeFilter } = useAffiliate();
  // Read from the store, because the dialog may open before the list has loaded.
  const list: Earning[] = { games: typeFilter, variants: gameFilter, sports: FANTASY_FILTERS }[of] ?? [];
  const choiceOf = (row: Earning) => (of === 'games' ? row.gameType : row.variant) ?? 0;
  const [bounds, setBounds] = useState<Bounds>({});
  const [field, setField] = useState<Field>();
  const [excluded, setExcluded] = useState<(string | number)[]>([]);
  const chosen = list.map(choiceOf).filter((value) => !excluded.includes(value));
  const hasStarted = Boolean(calls[downloadSummary.type]);
  const isLoading = useCallState(downloadSummary) === 'loading' && hasStarted;
  const { start, end } = bounds;
  const toggle = (value: string | number) =>
    setExcluded(chosen.includes(value) ? [...excluded, value] : excluded.filter((other) => other !== value));

  const download = () => {
    if (!start || !end) return;
    const range = { settled: true, startEpoch: start.getTime(), endEpoch: end.getTime() };
    const choices = {
      games: { gameType: chosen },
      variants: { gameType, gameVariant: chosen },
      sports: { gameType: FANTASY_GAME_TYPE, sportId: chosen },
    };
    dispatch(downloadSummary({ ...range, ...choices[of] }));
  };
  const reset = () => {
    setBounds({});
    setExcluded([]);
  };
  const dayOf = (bound?: Date) => bound && calendarDay(bound);
  return (
    <Sheet
      title={downloadText()}
      main={{
        title: downloadText(),
        onPress: download,
        isBusy: isLoading,
        disabled: !start || !end || !chosen.length,
      }}
      second={{ title: text('reset'), onPress: reset }}
      onClose={onClose}
    >
      <Caption title={text('dateRange')} />
      <View style={styles.dates}>
        <DateField day={dayOf(start)} placeholder={text('startDate')} onPress={() => setField('start')} />
        <DateField day={dayOf(end)} placeholder={text('endDate')} onPress={() => setField('end')} />
      </View>
      {Boolean(start) !== Boolean(end) && <Missing title={text('dateError')} />}
      <View style={styles.chips}>
        {DATE_RANGE.map(({ id, title, bounds: boundsNow }) => (
          <OpacitySurface key={id} onPress={() => setBounds(boundsNow())} style={styles.chip}>
            <TXText type={fontType.BC_12}>{title}</TXText>
          </OpacitySurface>
        ))}
      </View>
      <Caption title={languagesJson.getValue('cricketInningTypes', 'games')} />
      {list.map((row) => (
        <Choice
          key={choiceOf(row)}
          title={(of === 'games' ? row.gameName : row.variantName) ?? ''}
          isChosen={chosen.includes(choiceOf(row))}
          onPress={() => toggle(choiceOf(row))}
        />
      ))}
      {!chosen.length && <Missing title={text('gameError')} />}
      <DateSheet
        isOpen={field !== undefined}
        title={text(field === 'end' ? 'endDate' : 'startDate')}
        date={dayOf(field && bounds[field]) ?? new Date()}
        earliest={(field === 'end' && dayOf(start)) || EARLIEST}
        latest={(field === 'start' && dayOf(end)) || nextYear()}
        onSave={(day) =>
          field && setBounds({ ...bounds, [field]: field === 'start' ? startOfDay(day) : endOfDay(day) })
        }
        onClose={() => setField(undefined)}
      />
    </Sheet>
  );
}

const Caption = ({ title }: { title: string }) => (
  <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
    {title}
  </TXText>
);

const Missing = ({ title }: { title: string }) => (
  <TXText role="alert" type={fontType.BC_12} color={THEME.danger}>
    {title}
  </TXText>
);

const DateField = ({ day, placeholder, onPress }: { day?: Date; placeholder: string; onPress: () => void }) => (
  <OpacitySurface aria-label={placeholder} onPress={onPress} style={styles.date}>
    <TXText
      type={fontType.BC_14}
      weight={day ? FONTS.medium : FONTS.regular}
      color={day ? THEME.text : THEME.faintText}
    >
      {day ? getDayText(day) : placeholder}
    </TXText>
  </OpacitySurface>
);

const Choice = ({ title, isChosen, onPress }: { title: string; isChosen: boolean; onPress: () => void }) => (
  <OpacitySurface role="checkbox" aria-checked={isChosen} aria-label={title} onPress={onPress} style={styles.choice}>
    <Icon
      name={isChosen ? 'check-square-fill' : 'square'}
      size={normalize(22)}
      color={isChosen ? THEME.accent : THEME.faintText}
    />
    <TXText type={fontType.BC_14}>{title}</TXText>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  dates: { flexDirection: 'row', gap: normalize(12) },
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
  choice: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 48 },
});
