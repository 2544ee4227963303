/*
 * Assembles the gallery page from its sections and gives them the app's own store, so what a
 * section dispatches is visible to the others. The address is read once, when the module loads,
 * and each section then compares its title with it. The sections for the location gate, notices
 * and promotions are inside `SignedIn` and appear after sign-in.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { MessageLayer } from '@/device/MessageLayer';
import { PlatformControls, useAppFonts } from '@/platform';
import { store } from '@/src/core/store';
import { Text } from '@/src/ui/Text';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { Animations } from './Animations';
import { Controls } from './Controls';
import { LocationChecks } from './LocationChecks';
import { Notices } from './Notices';
import { OfflineTable } from './OfflineTable';
import { Pictures } from './Pictures';
import { Promotions } from './Promotions';
import { SignedIn } from './SignedIn';
import { Sounds } from './Sounds';

/** "/gallery?only=Table" shows a single section, as rendering all of them takes long. */
const selectedSections = new URLSearchParams(window.location.search).getAll('only');

/**
 * The page http://localhost:4000/gallery, which shows the parts of the app's screens for developers and browser tests.
 */
export function Gallery() {
  const isReady = useAppFonts();
  // Holds the whole page back until the fonts hook reports true, so no section is mounted before
  // that.
  if (!isReady) return null;
  // `SignedIn` surrounds its sections and isn't filtered itself. Even with "?only=Table" it starts
  // the session and, without a user, shows its request to sign in.
  return (
    <Provider store={store}>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Section title="The platform's controls">
          <PlatformControls />
        </Section>
        <Section title="Controls">
          <Controls />
        </Section>
        <SignedIn>
          <Section title="Location gate">
            <LocationChecks />
          </Section>
          <Section title="Notices">
            <Notices />
          </Section>
          <Section title="Promotions">
            <Promotions />
          </Section>
        </SignedIn>
        <Section title="Table">
          <OfflineTable />
        </Section>
        <Section title="Animations">
          <Animations />
        </Section>
        <Section title="Sounds">
          <Sounds />
        </Section>
        <Section title="Pictures">
          <Pictures />
        </Section>
      </ScrollView>
      {/* Renders toasts and alerts. */}
      <MessageLayer />
    </Provider>
  );
}

/**
 * The title is the heading, the region's accessible name and the value for "only", so a new title
 * also changes the addresses that select the section.
 */
function Section({ title, children }: { title: string; children: ReactNode }) {
  // Titles must match exactly, including case. The parameter can be repeated:
  // "?only=Table&only=Sounds" shows both. The children of a section that is left out are never
  // mounted, so their effects don't run either.
  if (selectedSections.length > 0 && !selectedSections.includes(title)) return null;
  return (
    <View role="region" aria-label={title}>
      <Text role="heading" fontSize={22} weight="bold" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.main_lobby_background, flex: 1 },
  content: { gap: 24, padding: 16 },
  title: { marginBottom: 12 },
});
