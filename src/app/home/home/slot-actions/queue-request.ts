import { inject } from '@angular/core';
import { ApiReply } from '../../../core/http/api-reply';
import { Backend, Outcome } from '../../../core/http/backend';

/** Asks for a change of the outlet's queue. */
export function injectQueueRequest() {
  const backend = inject(Backend);
  return (path: string, body: object): Promise<Outcome<ApiReply>> =>
    backend.send(path, body, { here: true, verdict: 'optional' });
}
