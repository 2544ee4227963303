import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useAuthStore } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Screen } from '@/platform/ui/Screen';
import { WebContent } from '@/platform/ui/WebContent';
import { AddCashLimit } from '../components/AddCashLimit';
import { Clock } from '../components/Clock';
import { type CardTexts, ResponsibleGamingCard } from '../components/ResponsibleGamingCard';
import { SetTimeLimit } from '../components/SetTimeLimit';
import { SUCCESS_TOAST_MS, SuccessToast } from '../components/SuccessToast';
import { guidelinesOpened } from '../events';
import { type CardTarget, limitCards, type OwnLimits } from '../limitCards';
import { readLimitsRecord } from '../limitsRecord';

const NO_LIMITS: OwnLimits = { daily: 0, monthly: 0, hours: 0 };

/** The screen on which players limit their deposits and their time. Each card opens a form, or the guidelines. */
export function ResponsibleGaming({ navigation }: ScreenProps<'ResponsibleGaming'>) {
  const { userId } = useAuthStore();
  const [cardTexts] = useState<CardTexts>(
    () => getConfig('responsible_gaming_config')?.responsibleGamingCardInfo ?? {},
  );
  const [limits, setLimits] = useState(NO_LIMITS);
  /** What a card has opened. */
  const [open, setOpen] = useState<CardTarget>();
  const [confirmation, setConfirmation] = useState('');
  useEffect(() => {
    void readLimitsRecord().then(({ addCashLimit, timeLimit }) =>
      setLimits({
        daily: addCashLimit?.dailyLimit?.limit ?? 0,
        monthly: addCashLimit?.monthlyLimit?.limit ?? 0,
        hours: timeLimit?.limit ?? 0,
      }),
    );
  }, []);
  useEffect(() => {
    if (!confirmation) return;
    const timer = setTimeout(() => setConfirmation(''), SUCCESS_TOAST_MS);
    return () => clearTimeout(timer);
  }, [confirmation]);

  const show = (target: CardTarget) => {
    if (target === 'guidelines') guidelinesOpened(userId);
    setConfirmation('');
    setOpen(target);
  };
  const close = () => setOpen(undefined);
  const showSaved = (changed: Partial<OwnLimits>, message: string) => {
    setLimits({ ...limits, ...changed });
    setConfirmation(message);
    close();
  };

  const cards = limitCards(limits, show);
  const title = languagesJson.getValue('headerTitle', 'responsibleGaming');
  const isReadingGuidelines = open === 'guidelines';
  return (
    <View style={styles.page}>
      <Screen
        title={title}
        onBack={isReadingGuidelines ? close : navigation.goBack}
        headerEnd={<Clock />}
        hasOwnScroll={isReadingGuidelines}
      >
        {isReadingGuidelines ? (
          <WebContent url={TorvexPlatform.getUrls()?.RESPONSIBLE_GAMING_URL ?? ''} title={title} />
        ) : (
          Object.entries(cardTexts).map(([card, entries]) => (
            <ResponsibleGamingCard key={card} entries={entries} button={cards[card as keyof CardTexts]} />
          ))
        )}
      </Screen>
      {confirmation !== '' && <SuccessToast message={confirmation} />}
      {open === 'addCashLimit' && (
        <AddCashLimit onClose={close} onSubmit={(daily, monthly, message) => showSaved({ daily, monthly }, message)} />
      )}
      {open === 'timeLimit' && (
        <SetTimeLimit onClose={close} onSubmit={(hours, message) => showSaved({ hours }, message)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
