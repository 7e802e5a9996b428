/** What can be wrong with a song, as it is sent; the texts of the page "tabs" have it in words. */
export const songReasons = [
  'Wrong Lyrics',
  'Wrong Title / Artist',
  'Lagging / Stuttering MV',
  'Small MV font size',
  'Song with Accompaniment',
  'Others',
];
