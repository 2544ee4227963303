import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useAuthStore } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Screen } from '@/platform/ui/Screen';
import { WebContent } from '@/platform/ui/WebContent';
import { readRecord } from '../changeRecord';
import { AddCashLimit } from '../components/AddCashLimit';
import { Clock } from '../components/Clock';
import { type CardTexts, ResponsibleGamingCard } from '../components/ResponsibleGamingCard';
import { SetTimeLimit } from '../components/SetTimeLimit';
import { SUCCESS_TOAST_MS, SuccessToast } from '../components/SuccessToast';
import { guidelinesOpened } from '../events';
import { limitCards, type OpenPart, type OwnLimits } from '../limitCards';

const NO_LIMITS: OwnLimits = { daily: 0, monthly: 0, hours: 0 };

/** Shows the limits that players can set for themselves. */
export function ResponsibleGaming({ navigation }: ScreenProps<'ResponsibleGaming'>) {
  const { userId } = useAuthStore();
  const [texts] = useState<CardTexts>(() => getConfig('responsible_gaming_config')?.responsibleGamingCardInfo ?? {});
  const [limits, setLimits] = useState(NO_LIMITS);
  const [open, setOpen] = useState<OpenPart>();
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

  const show = (next: OpenPart) => {
    if (next === 'guidelines') guidelinesOpened(userId);
    setToast('');
    setOpen(next);
  };
  const close = () => setOpen(undefined);
  const saved = (changed: Partial<OwnLimits>, message: string) => {
    setLimits({ ...limits, ...changed });
    setToast(message);
    close();
  };

  const cards = limitCards(limits, show);
  const title = languagesJson.getValue('headerTitle', 'responsibleGaming');
  const isReading = open === 'guidelines';
  return (
    <View style={styles.page}>
      <Screen
        title={title}
        onBack={isReading ? close : navigation.goBack}
        headerEnd={<Clock />}
        hasOwnScroll={isReading}
      >
        {isReading ? (
          <WebContent url={TorvexPlatform.getUrls()?.RESPONSIBLE_GAMING_URL ?? ''} title={title} />
        ) : (
          Object.entries(texts).map(([card, entries]) => (
            <ResponsibleGamingCard key={card} entries={entries} button={cards[card as keyof CardTexts]} />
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
