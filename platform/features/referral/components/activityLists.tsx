import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { Activity, ReferralActivities } from '../calls';
import { friendsJourneyOpened, ownJourneyOpened } from '../events';
import { ReferralContext } from '../ReferralContext';
import { ActivityCard } from './ActivityCard';
import { CompletedCard } from './CompletedCard';

/** A list on the earnings tab, with its heading. */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold}>
      {title}
    </TXText>
    {children}
  </View>
);

/** Shows the player's own referral journey, as an invited friend. */
export function MyActivity({ myActivity }: { myActivity: Activity }) {
  const { openActivityModal } = useContext(ReferralContext);
  const open = () => {
    ownJourneyOpened(myActivity, 'myearningcard');
    openActivityModal(myActivity.id);
  };
  return (
    <Section title={languagesJson.getValue('newReferral', 'myActivity')}>
      <ActivityCard isMyActivity activityData={myActivity} onCardPress={open} />
    </Section>
  );
}

/** Lists the running referral journeys of friends whom the player has invited. */
export function FriendsActivity({ friendsActivity }: { friendsActivity: ReferralActivities['frndAct'] }) {
  const { openActivityModal } = useContext(ReferralContext);
  const list = friendsActivity?.list ?? [];
  if (list.length === 0) return null;
  const open = (activity: Activity) => {
    friendsJourneyOpened(activity, 'myEarnings');
    openActivityModal(activity.id);
  };
  return (
    <Section title={languagesJson.getValue('newReferral', 'friendsActivity')}>
      {list.map((activity) => (
        <ActivityCard key={activity.id} activityData={activity} onCardPress={() => open(activity)} />
      ))}
    </Section>
  );
}

/** Lists the journeys that have ended, including the player's own, with their results. */
export function CompletedActivty({ completedActivity }: { completedActivity: ReferralActivities['cmpltdAct'] }) {
  const list = completedActivity?.list ?? [];
  if (list.length === 0) return null;
  return (
    <Section title={languagesJson.getValue('mymatches', 'completed')}>
      {list.map((data) => (
        <CompletedCard key={data.id} data={data} />
      ))}
    </Section>
  );
}

const styles = StyleSheet.create({
  section: { gap: normalize(12) },
});
