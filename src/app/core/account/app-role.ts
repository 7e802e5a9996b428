import { jwtDecode } from 'jwt-decode';
import { appRoles } from '../../../environments/constants';

/** Whether an access token of the account service admits to the app; its signature is the service's matter. */
export function hasAppRole(token: string): boolean {
  try {
    const roles = jwtDecode<{ realm_access?: { roles?: unknown } }>(token).realm_access?.roles;
    return Array.isArray(roles) && appRoles.some((role) => roles.includes(role));
  } catch {
    return false;
  }
}
