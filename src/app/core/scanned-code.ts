import { deepLinkPrefixes } from '../../environments/environment';
import type { EditionName } from './edition';

/** What the QR codes say that guests find at an outlet, or get from a friend. */
export type ScannedCode =
  { type: 'outlet'; outlet_id: unknown } | { type: 'referralCode'; short_id: unknown };

/** Undefined for a code that is not ours. */
export function readCode(text: string): ScannedCode | undefined {
  const code = parsed(text) as ScannedCode | null | undefined;
  return code?.type === 'outlet' || code?.type === 'referralCode' ? code : undefined;
}

/** Only such a text is sent to be looked up: guests also scan codes that hold a password. */
export const canBeId = (text: string) => /^[\w:-]{1,128}$/.test(text);

/** What the codes ask for that guests scan during a visit. */
const kinds = [
  'claw_machine',
  'table',
  'friendship',
  'promo',
  'angel',
  'luckydraw',
  'taptitan',
  'useruid',
] as const;
export type CodeKind = (typeof kinds)[number];

/** Games are joined by links only. A guest's own code is the bare id. */
const inRecords: Record<EditionName, readonly CodeKind[]> = {
  international: ['claw_machine', 'table', 'friendship', 'promo', 'angel'],
  china: ['useruid', 'claw_machine', 'table', 'friendship'],
};

export interface VisitCode {
  /** Undefined for a code that is none of ours. */
  kind?: CodeKind;
  form: 'link' | 'record' | 'text';
  /** What the code says, as text from a stranger. */
  fields: Partial<Record<string, string | number>>;
}

/** Internationally, what is no link may still be somebody's id: only the backend knows. */
export function visitCode(text: string, edition: EditionName): VisitCode {
  if (edition === 'international' && deepLinkPrefixes.some((prefix) => text.startsWith(prefix))) {
    const query = new URLSearchParams(/\?([^#]*)/.exec(text)?.[1]);
    // A name that comes twice counts with its first value.
    const fields = Object.fromEntries([...query].reverse());
    const kind = kinds.find((name) => name === fields['type'] && name !== 'useruid');
    return { kind, form: 'link', fields };
  }
  const record = parsed(text);
  if (record === undefined || (record === null && edition === 'international')) {
    const kind = edition === 'china' ? 'useruid' : undefined;
    return { kind, form: 'text', fields: { userid: text } };
  }
  const fields = Object.fromEntries(
    Object.entries(Object(record))
      .filter(([, value]) => value != null)
      .map(([name, value]) => [name, typeof value === 'number' ? value : String(value)]),
  );
  return { kind: inRecords[edition].find((name) => name === fields['type']), form: 'record', fields };
}

/** Whose code a transfer goes to: the bare id, or the code that the Receive tab shows. */
export function receiverOf(text: string): string {
  const record = parsed(text) as { uid?: unknown; type?: unknown } | null | undefined;
  return record?.type === 'receive' && record.uid != null ? String(record.uid) : text.trim();
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
