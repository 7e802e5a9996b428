import { chinaWebBaseUrl } from '../../../environments/environment';
import { openUrl } from '../../device/browser';
import { storedText } from '../../device/storage';

/** The user agreement and privacy policy of the China edition. */
export const policyUrl = `${chinaWebBaseUrl}/.well-known/APP%E9%9A%90%E7%A7%81%E6%94%BF%E7%AD%96.html`;

/** Over the app, so that the guest comes back to where they were reading. */
export function terms(event: Event): void {
  event.preventDefault();
  void openUrl(policyUrl);
}

/** "true" once a guest of this device has agreed to the privacy notice. */
export const storedConsent = storedText('openPrivacy');
