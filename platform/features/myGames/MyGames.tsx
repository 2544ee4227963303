import { languagesJson } from '@/platform/i18n/languagesJson';
import { EmptyPage } from '@/platform/ui/EmptyPage';

/** The games that the user has played. */
export const MyGames = () => (
  <EmptyPage
    icon="file-text"
    title={languagesJson.getValue('headerTitle', 'myGames')}
    text="Your past games will be listed here."
  />
);
