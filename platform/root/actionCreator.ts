import * as dialogActions from '@/platform/core/dialogs/dialogActions';
import * as paymentActions from '@/platform/core/payments/paymentActions';
import * as profileActions from '@/platform/core/profile/profileActions';
import * as authActions from '@/platform/core/session/authActions';
import * as splashActions from '@/platform/core/settings/settingsActions';
import * as tdsActions from '@/platform/features/tax/tdsActions';

/** The actions of the platform's store that the game may dispatch, by subject. `splashActions` are about settings. */
export const actionCreator = { paymentActions, splashActions, dialogActions, authActions, profileActions, tdsActions };
