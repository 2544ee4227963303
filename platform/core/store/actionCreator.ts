import * as dialogActions from '../dialogs/dialogActions';
import * as paymentActions from '../payments/paymentActions';
import * as profileActions from '../profile/profileActions';
import * as authActions from '../session/authActions';
import * as splashActions from '../settings/splashActions';
import * as tdsActions from '../transactions/tdsActions';

/** All that can be asked of the platform's state, by family. */
export const actionCreator = { paymentActions, splashActions, dialogActions, authActions, profileActions, tdsActions };
