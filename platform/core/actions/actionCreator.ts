import * as authActions from './authActions';
import * as dialogActions from './dialogActions';
import * as paymentActions from './paymentActions';
import * as profileActions from './profileActions';
import * as splashActions from './splashActions';
import * as tdsActions from './tdsActions';

/** All that can be asked of the platform's state, by family. */
export const actionCreator = { paymentActions, splashActions, dialogActions, authActions, profileActions, tdsActions };
