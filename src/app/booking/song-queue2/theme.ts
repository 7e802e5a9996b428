/** A background for the stage. */
export interface Theme {
  no: number;
  name: string;
  /** Preferred on the bill. */
  nameDisplay?: string;
  thumbnail: string;
  /** More than 0 for those that the guest owns. */
  owned: number;
  /** What it adds to a booking. */
  price: number;
  /** What it costs to own it. */
  cost: number;
  /** Shows it to those who do not own it: a video, or else a picture. */
  preview?: string | null;
  picture?: string;
}

/** Stands for any of the guest's own themes; the booking says which. */
export const randomTheme: Theme = {
  no: 9999,
  name: 'Random',
  thumbnail: '/assets/pictures/random-theme.svg',
  owned: 1,
  price: 0,
  cost: 0,
};

/** The last choice, or else the first theme; nothing for a guest who owns none. */
export function startingTheme(themes: Theme[], lastNo: string | null): Theme | undefined {
  if (!themes.some(({ owned }) => owned > 0)) return undefined;
  return themes.find(({ no }) => String(no) === lastNo) ?? themes[0];
}

/** `chance`, from 0 to below 1, picks among the guest's own themes where the choice is "Random". */
export function themeToPlay(chosen: Theme, themes: Theme[], chance: number): Theme | undefined {
  if (chosen !== randomTheme) return chosen;
  const own = themes.filter(({ owned }) => owned > 0);
  return own[Math.floor(chance * own.length)];
}
