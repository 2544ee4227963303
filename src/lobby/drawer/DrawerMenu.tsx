import { StyleSheet, View } from 'react-native';
import {
  actionCreator,
  currentRoute,
  getWalletSwitchEnable,
  hasScreen,
  languagesJson,
  navigate,
  normalize,
  openPlatformDialog,
  openSupportChat,
  preloadLogin,
  useIsMounted,
} from '@/platform';
import { store, useShallowSelector } from '@/src/core/store';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { isHomeTab } from '../home/isHomeTab';
import { DrawerItemView } from './DrawerItemView';
import { DRAWER_ITEMS_GROUPS, type DrawerItem } from './drawerItems';
import { getItemTag } from './getItemTag';

/** Leaves out pages that this edition of the app lacks, and the bonus, which the GST wallet doesn't have. */
const isListed = ({ name, toPage }: DrawerItem) =>
  (!toPage || hasScreen(toPage)) && !(name === 'redeem_bonus' && getWalletSwitchEnable());

/** The menu's items, in groups. The menu stays open below the screens it opens, but closes for Home's own tabs. */
export function DrawerMenu({ closeDrawer }: { closeDrawer: () => void }) {
  const profile = useShallowSelector((state) => state.profileStore);
  const isMounted = useIsMounted();

  const openChat = async (title: string) => {
    const isStillWaiting = () => isMounted.current && isHomeTab(currentRoute() ?? '');
    if (!(await openSupportChat(title, isStillWaiting)) && isStillWaiting())
      // The dialog adds the support address.
      openPlatformDialog('BLOCKED_INFO', { text: 'The chat cannot be reached. Please try again, or write to' });
  };
  const open = ({ name, text, toPage, params }: DrawerItem) => {
    const title = languagesJson.getValue('navDrawerItem', text);
    if (name === 'logout') {
      // Load the login screen while the server handles the logout.
      void preloadLogin();
      return void store.dispatch(actionCreator.authActions.logoutUser());
    }
    if (name === 'chat_support') return openChat(title);
    if (!toPage) return;
    if (isHomeTab(toPage)) closeDrawer();
    navigate(toPage, (toPage === 'Guide' ? { ...params, header: title } : params) as never);
  };
  return DRAWER_ITEMS_GROUPS.map((group) => group.filter(isListed)).map((group) => (
    <View key={group[0]?.name} style={styles.group}>
      {group.map((item, index) => (
        <View key={item.name} style={index > 0 && styles.divided}>
          <DrawerItemView item={item} tag={getItemTag(item.name, profile)} onPress={() => open(item)} />
        </View>
      ))}
    </View>
  ));
}

const styles = StyleSheet.create({
  group: {
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderRadius: normalize(14),
    paddingHorizontal: normalize(16),
  },
  divided: { borderTopColor: COLORS.White1, borderTopWidth: 1 },
});
