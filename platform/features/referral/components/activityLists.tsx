import { useContext } from 'react';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { Activity, ReferralActivities } from '../calls';
import { friendsJourneyOpened, ownJourneyOpened } from '../events';
import { ReferralContext } from '../ReferralContext';
import { ActivityCard } from './ActivityCard';
import { CompletedCard } from './CompletedCard';

/** Returns the cards of the earnings tab, in lists with a title. Lists without a card are left out. */
export const activityLists = ({ myActv: ownJourney, frndAct, cmpltdAct }: ReferralActivities) =>
  [
    {
      title: languagesJson.getValue('newReferral', 'myActivity'),
      data: ownJourney ? [<MyActivity key={ownJourney.id} activity={ownJourney} />] : [],
    },
    {
      title: languagesJson.getValue('newReferral', 'friendsActivity'),
      data: (frndAct?.list ?? []).map((activity) => <FriendActivity key={activity.id} activity={activity} />),
    },
    {
      title: languagesJson.getValue('mymatches', 'completed'),
      data: (cmpltdAct?.list ?? []).map((data) => <CompletedCard key={data.id} data={data} />),
    },
  ].filter(({ data }) => data.length > 0);

/** Shows the player's own referral journey, as an invited friend. */
function MyActivity({ activity }: { activity: Activity }) {
  const { openActivityModal } = useContext(ReferralContext);
  const open = () => {
    ownJourneyOpened(activity, 'myearningcard');
    openActivityModal(activity.id);
  };
  return <ActivityCard isMyActivity activityData={activity} onCardPress={open} />;
}

/** Shows the running referral journey of a friend whom the player has invited. */
function FriendActivity({ activity }: { activity: Activity }) {
  const { openActivityModal } = useContext(ReferralContext);
  const open = () => {
    friendsJourneyOpened(activity, 'myEarnings');
    openActivityModal(activity.id);
  };
  return <ActivityCard activityData={activity} onCardPress={open} />;
}
