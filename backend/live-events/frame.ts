/** A STOMP frame. SockJS keeps messages whole, so one message is one frame. */
export interface Frame {
  command: string;
  headers: Record<string, string>;
  body?: string;
}

const escapes: Record<string, string> = { '\\': '\\\\', '\r': '\\r', '\n': '\\n', ':': '\\c' };
const unescapes = Object.fromEntries(
  Object.entries(escapes).map(([character, escape]) => [escape, character]),
);

export function toText({ command, headers, body = '' }: Frame): string {
  const lines = Object.entries(headers).map(
    ([name, value]) => `${name}:${value.replace(/[\\\r\n:]/g, (character) => escapes[character])}\n`,
  );
  return `${command}\n${lines.join('')}\n${body}\0`;
}

/** Reads a client's frame. None that the service takes has a body. */
export function fromText(text: string): Frame {
  const [command, ...lines] = text.slice(0, text.indexOf('\n\n')).split('\n');
  const headers = lines.map((line) => {
    const [name, ...value] = line.split(':');
    return [name, value.join(':').replace(/\\./g, (escape) => unescapes[escape] ?? escape)];
  });
  return { command, headers: Object.fromEntries(headers) };
}
