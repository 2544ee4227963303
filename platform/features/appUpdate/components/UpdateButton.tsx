import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { startUpdate } from '../startUpdate';

export const UpdateButton = () => (
  <MainButton title={languagesJson.getValue('appUpdate', 'updateNow')} onPress={startUpdate} />
);
