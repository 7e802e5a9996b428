/** Values for a page's query; a record travels as its JSON text. Absent values are left out. */
export type QueryValues = Record<string, string | number | boolean | object | null | undefined>;

/** Builds the address of a page. Every value is percent-encoded here, once; the page receives it unchanged. */
export function routeUrl(path: string, query: QueryValues = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value != null)
    .map(([name, value]) => {
      const text = typeof value === 'object' ? JSON.stringify(value) : String(value);
      return `${encodeURIComponent(name)}=${encodeURIComponent(text)}`;
    });
  return pairs.length ? `${path}?${pairs.join('&')}` : path;
}
