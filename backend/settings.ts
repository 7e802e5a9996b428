/** The services are for this machine alone. */
export const host = '127.0.0.1';

/** The key with which the app signs its requests to the account, core and gateway service. */
export const signingKey = 'Q7mZx2Lr9TfKc4VbNw81HsYpJd60GuEa';
export const appIdentifier = 'KR_USER_APP';

/** Signs the tokens. It outlives a restart, so that a developer stays signed in. */
export const tokenKey = 'the local services sign their tokens with this';

/** Encrypts the live events; the app reads it from `/config.json`. */
export const frameKey = 'stage-light-0016';

/** Every one-time code. */
export const oneTimeCode = '12345';

/** Opens every outlet that asks for an access code. The staff redeem vouchers with it. */
export const accessCode = '1234';

/** Opens the orders in the addresses of payment pages. */
export const linkPassphrase = 'LocalServicesOpenWhatThisSentenceSealsAndNobodyElse000';

/** Signs the orders of MPay. */
export const mpayKey = 'LOCALMPAYKEY0001';
