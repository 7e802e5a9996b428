/** What goes back to the caller. A text or bytes travel as they are, anything else as JSON. */
export interface Answer {
  status: number;
  body?: unknown;
  headers?: Record<string, string>;
}

/** A handler's way to answer with a status or headers of its own instead of a plain reply. */
export class Reply implements Answer {
  readonly status: number;
  readonly body: unknown;
  readonly headers: Record<string, string>;

  constructor(status: number, body?: unknown, headers: Record<string, string> = {}) {
    this.status = status;
    this.body = body;
    this.headers = headers;
  }
}

/** Thrown where a request cannot go on. */
export class Refusal extends Error {
  readonly answer: Answer;

  constructor(status: number, body: { message: string; [field: string]: unknown }) {
    super(body.message);
    this.answer = { status, body };
  }
}

/** Refuses an operation of the account, core and gateway service. The app knows some codes, the user reads the message. */
export function refuse(code: number, message: string): never {
  throw new Refusal(400, { code, message });
}
