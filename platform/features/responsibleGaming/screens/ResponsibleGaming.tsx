import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useAuthStore } from '@/platform/core/store/platformState';
import { hoursShortForm } from '@/platform/core/utils/dates';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Screen } from '@/platform/ui/Screen';
import { WebContent } from '@/platform/ui/WebContent';
import { readRecord } from '../changeRecord';
import { AddCashLimit } from '../components/AddCashLimit';
import { Clock } from '../components/Clock';
import { type CardButton, type CardTexts, ResponsibleGamingCard } from '../components/ResponsibleGamingCard';
import { SetTimeLimit } from '../components/SetTimeLimit';
import { SUCCESS_TOAST_MS, SuccessToast } from '../components/SuccessToast';
import { guidelinesOpened } from '../events';

/** 0 for no limit. */
const NO_LIMITS = { daily: 0, monthly: 0, hours: 0 };

type Open = 'addCashLimit' | 'timeLimit' | 'guidelines';

const rupees = (limit: number) => (limit > 0 ? `₹${limit}` : 'No Limit');
const setOrUpdate = (hasLimit: boolean) => (hasLimit ? 'Update' : 'Set');

/** The limits that players set for themselves. */
export function ResponsibleGaming({ navigation }: ScreenProps<'ResponsibleGaming'>) {
  const { userId } = useAuthStore();
  const [texts] = useState<CardTexts>(() => getConfig('responsible_gaming_config')?.responsibleGamingCardInfo ?? {});
  const [limits, setLimits] = useState(NO_LIMITS);
  const [open, setOpen] = useState<Open>();
  const [toast, setToast] = useState('');
  useEffect(() => {
    void readRecord().then(({ addCashLimit, timeLimit }) =>
      setLimits({
        daily: addCashLimit?.dailyLimit?.limit ?? 0,
        monthly: addCashLimit?.monthlyLimit?.limit ?? 0,
        hours: timeLimit?.limit ?? 0,
      }),
    );
  }, []);
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(setToast, SUCCESS_TOAST_MS, '');
    return () => clearTimeout(timer);
  }, [toast]);

  const show = (next: Open) => {
    setToast('');
    setOpen(next);
  };
  const close = () => setOpen(undefined);
  const saved = (changed: Partial<typeof NO_LIMITS>, message: string) => {
    setLimits({ ...limits, ...changed });
    setToast(message);
    close();
  };

  const { daily, monthly, hours } = limits;
  const hasAddCashLimit = daily > 0 || monthly > 0;
  const buttons: Record<keyof CardTexts, CardButton> = {
    ADD_CASH: {
      cardImage: 'add_cash_limit',
      buttonText: `₹ ${setOrUpdate(hasAddCashLimit)} Cash Limit`,
      fields: hasAddCashLimit
        ? [
            { title: 'Daily', value: rupees(daily) },
            { title: 'Monthly', value: rupees(monthly) },
          ]
        : undefined,
      onPress: () => show('addCashLimit'),
    },
    TIME_LIMIT: {
      cardImage: 'time',
      buttonIcon: 'clock',
      buttonText: `${setOrUpdate(hours > 0)} Time Limit`,
      fields:
        hours > 0 ? [{ title: 'Duration', value: `${hours} ${hoursShortForm(hours)}`, extraText: '/day' }] : undefined,
      onPress: () => show('timeLimit'),
    },
    LEARN_MORE: {
      cardImage: 'balance_gaming',
      buttonText: 'Learn More',
      onPress: () => {
        guidelinesOpened(userId);
        show('guidelines');
      },
    },
  };
  const title = languagesJson.getValue('headerTitle', 'responsibleGaming');
  const isReading = open === 'guidelines';
  return (
    <View style={styles.page}>
      <Screen title={title} onBack={isReading ? close : navigation.goBack} headerEnd={<Clock />} isFixed={isReading}>
        {isReading ? (
          <WebContent url={TorvexPlatform.getUrls()?.RESPONSIBLE_GAMING_URL ?? ''} title={title} />
        ) : (
          Object.entries(texts).map(([card, entries]) => (
            <ResponsibleGamingCard key={card} entries={entries} button={buttons[card as keyof CardTexts]} />
          ))
        )}
      </Screen>
      {toast !== '' && <SuccessToast message={toast} />}
      {open === 'addCashLimit' && (
        <AddCashLimit
          onClose={close}
          onSubmit={(dailyLimit, monthlyLimit, message) => saved({ daily: dailyLimit, monthly: monthlyLimit }, message)}
        />
      )}
      {open === 'timeLimit' && (
        <SetTimeLimit onClose={close} onSubmit={(chosen, message) => saved({ hours: chosen }, message)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
