/** A country may have photos of its own; where one is missing, the built-in one stays. */
export function stepPhotos(builtIn: string[], own: readonly string[] = []): string[] {
  return builtIn.map((photo, index) => own[index] || photo);
}
