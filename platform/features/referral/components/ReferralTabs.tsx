import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { hiddenStyle } from '@/device/hiddenStyle';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Tabs } from '@/platform/ui/Tabs';
import { useHorizontalSwipe } from '@/platform/ui/useHorizontalSwipe';
import { MyEarnings } from '../screens/MyEarnings';
import { ReferFriends } from '../screens/ReferFriends';

export type ReferralTab = 'refer' | 'earnings';

const text = textsOf('newReferral');

interface Props {
  shown: ReferralTab;
  onShow: (tab: ReferralTab) => void;
}

/** The earnings load when their tab is first opened. After that, both tabs stay mounted. */
export function ReferralTabs({ shown, onShow }: Props) {
  const [hasOpenedEarnings, setHasOpenedEarnings] = useState(shown === 'earnings');
  if (shown === 'earnings' && !hasOpenedEarnings) setHasOpenedEarnings(true);
  const swipe = useHorizontalSwipe((direction) => onShow(direction === 'next' ? 'earnings' : 'refer'));
  return (
    <>
      <Tabs
        tabs={[
          { key: 'refer', title: text('referFriends') },
          { key: 'earnings', title: text('myEarning') },
        ]}
        shown={shown}
        onShow={onShow}
      />
      <View {...swipe} style={styles.tab}>
        <View collapsable={false} style={shown === 'refer' ? styles.tab : hiddenStyle}>
          <ReferFriends isShown={shown === 'refer'} />
        </View>
        {hasOpenedEarnings && (
          <View collapsable={false} style={shown === 'earnings' ? styles.tab : hiddenStyle}>
            <MyEarnings isShown={shown === 'earnings'} />
          </View>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
});
