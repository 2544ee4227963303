import { normalize } from '@/platform/core/theme/normalize';
import { Picture } from '@/platform/ui/Picture';

export const LocationPicture = () => <Picture name="fetchingLocation" size={normalize(250)} height={normalize(120)} />;
