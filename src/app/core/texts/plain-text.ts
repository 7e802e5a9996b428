/** What a formatted text says, line by line. */
export function plainText(markup: string): string {
  const lines = markup.replace(/<br\s*\/?>/gi, '\n');
  return new DOMParser().parseFromString(lines, 'text/html').body.textContent ?? '';
}
