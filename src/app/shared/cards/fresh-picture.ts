import { Signal, computed } from '@angular/core';
import { from } from 'rxjs';
import { loading } from '../../core/http/loading';

/** A browser may hold a copy of a picture that a page of ours may show but not draw: this address has none. */
export function freshAddress(url: string): string {
  if (url.startsWith('data:')) return url;
  return `${url}${url.includes('?') ? '&' : '?'}not-from-cache-please`;
}

/** A picture as a data URL, which any drawing may hold; undefined when it cannot be had. */
export async function freshPicture(url: string | null | undefined): Promise<string | undefined> {
  if (!url) return undefined;
  try {
    const answer = await fetch(freshAddress(url));
    if (!answer.ok) return undefined;
    const picture = await answer.blob();
    return await new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.onerror = reject;
      reader.readAsDataURL(picture);
    });
  } catch {
    return undefined;
  }
}

/** The same for a card that shows at once: blank until it is there. */
export const drawnPicture = (url: () => string | null | undefined): Signal<string | undefined> =>
  loading(
    (link) => from(freshPicture(link)),
    computed(() => url() ?? undefined),
  ).value;
