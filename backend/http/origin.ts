/*
 * Runs one service as an HTTP server with its own table of routes. A request gets its cross-origin
 * headers, is read into a plain object, passes through the control and reaches the handler whose
 * method and path fit. What the handler returns becomes a 200 with that body unless it is a Reply,
 * and what it throws becomes an error answer. Routes are added with on, and among paths with named
 * parts the first one added that fits wins.
 */
import { once } from 'node:events';
import { type IncomingHttpHeaders, type IncomingMessage, type ServerResponse, createServer } from 'node:http';
import type { Control } from '../control/control.ts';
import { host } from '../settings.ts';
import { type Answer, Refusal, Reply } from './answer.ts';
import { readBody } from './body.ts';

export interface Request {
  method: string;
  path: string;
  /** The whole address as the caller wrote it, with scheme, host and query. */
  url: string;
  headers: IncomingHttpHeaders;
  /** The parts of the path that the route names, as `id` in `/user/:id`. */
  params: Record<string, string>;
  query: Record<string, string>;
  body: unknown;
}

type Handle = (request: Request) => unknown;

interface Route {
  pattern: URLPattern;
  handle: Handle;
}

/** One service's origin: an HTTP server with a table of paths. */
export class Origin {
  readonly name: string;
  readonly server = createServer((incoming, outgoing) => void this.serve(incoming, outgoing));
  private readonly control: Control;
  /** By method and path. */
  private readonly routes = new Map<string, Route>();

  constructor(name: string, control: Control) {
    this.name = name;
    this.control = control;
  }

  on(method: string, path: string, handle: Handle): void {
    const place = `${method} ${path}`;
    // A Map would quietly replace the first handler, so a repeated route stops at once.
    if (this.routes.has(place)) throw new Error(`The ${this.name} has ${place} twice.`);
    this.routes.set(place, { pattern: new URLPattern({ pathname: path }), handle });
  }

  async start(port: number): Promise<void> {
    // once also rejects on an error event, so a taken port makes the start fail.
    await once(this.server.listen(port, host), 'listening');
  }

  async stop(): Promise<void> {
    // Stops new connections and listens for close before cutting the open ones, which would
    // otherwise hold the server back. A server that is not listening has nothing to wait for.
    const closed = this.server.listening && once(this.server.close(), 'close');
    this.server.closeAllConnections();
    await closed;
  }

  private async serve(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
    // Set first, so that a page can read error answers as well.
    allowEveryPage(incoming, outgoing);
    if (incoming.method === 'OPTIONS') {
      outgoing.writeHead(204).end();
      return;
    }
    const answer = await this.answer(incoming);
    if (answer) send(outgoing, answer);
    else lose(outgoing);
  }

  /** Nothing when the answer is to be lost on the way. */
  private async answer(incoming: IncomingMessage): Promise<Answer | undefined> {
    try {
      const request = await read(incoming);
      const run = () => this.run(request);
      // Control paths go around the control. Awaiting here lets the catch below see a rejection.
      return await (request.path.startsWith('/__control')
        ? run()
        : this.control.run(this.name, request, run));
    } catch (error) {
      return failure(error);
    }
  }

  /**
   * Failures of a handler are caught here already, so the control receives an answer and not an
   * exception.
   */
  private async run(request: Request): Promise<Answer> {
    try {
      const result = await this.find(request)(request);
      return result instanceof Reply ? result : { status: 200, body: result };
    } catch (error) {
      return failure(error);
    }
  }

  /** A path that is written out goes before one with named parts. */
  private find(request: Request): Handle {
    const exact = this.routes.get(`${request.method} ${request.path}`);
    if (exact) return exact.handle;
    for (const [place, route] of this.routes) {
      const isMethod = place.startsWith(`${request.method} `);
      const match = isMethod && route.pattern.exec({ pathname: request.path });
      if (!match) continue;
      const parts = Object.entries(match.pathname.groups);
      // Groups arrive percent-encoded: for /user/:id, the path /user/a%20b gives the id "a b". A
      // group without a match becomes an empty text.
      request.params = Object.fromEntries(parts.map(([name, part]) => [name, decode(part ?? '')]));
      return route.handle;
    }
    throw new Refusal(404, { message: `The ${this.name} has no ${request.method} ${request.path}.` });
  }
}

async function read(incoming: IncomingMessage): Promise<Request> {
  const { method = 'GET', headers } = incoming;
  const url = `http://${headers.host}${incoming.url}`;
  const { pathname, searchParams } = new URL(url);
  // Of a query name given twice, the last value stays.
  const query = Object.fromEntries(searchParams);
  return { method, path: pathname, url, headers, params: {}, query, body: await readBody(incoming) };
}

function failure(error: unknown): Answer {
  if (error instanceof Refusal) return error.answer;
  console.error(error);
  return { status: 500, body: { message: 'The local services failed; their log says where.' } };
}

function decode(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    // A broken escape such as %zz stays as written instead of failing the request.
    return part;
  }
}

function allowEveryPage(incoming: IncomingMessage, outgoing: ServerResponse): void {
  outgoing.setHeader('Access-Control-Allow-Origin', '*');
  outgoing.setHeader('Access-Control-Expose-Headers', 'Location');
  if (incoming.method !== 'OPTIONS') return;
  outgoing.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE');
  // Echoes the headers the browser asks for, so a new request header needs no change here.
  outgoing.setHeader(
    'Access-Control-Allow-Headers',
    incoming.headers['access-control-request-headers'] ?? '',
  );
  outgoing.setHeader('Access-Control-Max-Age', '7200');
}

function send(outgoing: ServerResponse, { status, body, headers }: Answer): void {
  // An undefined body sends nothing, while null goes out as JSON. A content type in the answer's
  // own headers wins, as writeHead overrides setHeader.
  const asItIs = typeof body === 'string' || body instanceof Uint8Array;
  if (body !== undefined && !asItIs) outgoing.setHeader('Content-Type', 'application/json');
  outgoing.writeHead(status, headers).end(body === undefined || asItIs ? body : JSON.stringify(body));
}

/** The connection ends in the middle of the answer. Had none begun, the browser would ask again by itself. */
function lose(outgoing: ServerResponse): void {
  // Promises two bytes and sends none, so the caller sees a broken answer after a 200.
  outgoing.writeHead(200, { 'Content-Length': 2 }).flushHeaders();
  outgoing.socket?.destroySoon();
}
