/*
 * Checks that a failed request is logged by its status and code alone.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorLog } from './error-log';

it('logs an uncaught failure of a request without the password in its address', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  // The word "secret" is in both the address and the reply's message, so the exact match shows
  // that neither is logged.
  const failed = { url: 'https://a.example/v1/authentication?password=secret', status: 400 };
  new ErrorLog().handleError(new HttpErrorResponse({ ...failed, error: { code: 20001, message: 'secret' } }));
  expect(log).toHaveBeenCalledExactlyOnceWith('ERROR', 'HTTP 400, code 20001');
});
