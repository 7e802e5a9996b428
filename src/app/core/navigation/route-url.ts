/** Values for a page's query; a record travels as its JSON text. Absent values are left out. */
export type QueryValues = Record<string, string | number | boolean | object | null | undefined>;

/**
 * From one person's page another's can be reached. Pages of one path are one page for the router, whatever their query
 * says, and "back" would skip the first person: here the path itself names them.
 */
const ofPerson = /^(china-)?(chat-profile|profile-info)$/;

/** Builds the address of a page. Every value is percent-encoded here, once; the page receives it unchanged. */
export function routeUrl(path: string, query: QueryValues = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value != null)
    .map(([name, value]) => {
      const text = typeof value === 'object' ? JSON.stringify(value) : String(value);
      return `${encodeURIComponent(name)}=${encodeURIComponent(text)}`;
    });
  const own =
    ofPerson.test(path) && query['uid'] ? `${path};of=${encodeURIComponent(String(query['uid']))}` : path;
  return pairs.length ? `${own}?${pairs.join('&')}` : own;
}
