import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { Edition } from '../../../core/edition';
import { answerOf } from '../../../core/http/answer-of';
import { ApiReply } from '../../../core/http/api-reply';
import { HomeVisit } from '../home-visit';

/** Asks for a change of the outlet's queue. Undefined when there is no answer; the queue itself tells then. */
export function injectQueueRequest() {
  const http = inject(HttpClient);
  const { api } = inject(Edition);
  const { country, location } = inject(HomeVisit);

  return (path: string, body: object): Promise<ApiReply | undefined> =>
    answerOf(http.post<ApiReply>(api + path, { ...body, country, location })).catch(() => undefined);
}
