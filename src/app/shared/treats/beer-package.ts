/** A celebration for the outlet's screen, with drinks and lights. */
export interface BeerPackage {
  /** Price in gems. */
  amount: number;
  thumbnail: string;
  intro_url?: string;
  outro_url?: string;
  lightning?: { lightID?: number | string; duration?: number };
  song?: string;
  beer?: { beer_name?: string; qty?: number };
  picture?: string;
  name?: string;
  name_en?: string;
}

export const packageName = ({ name = '', name_en = name }: BeerPackage, language: string): string =>
  language === 'English' ? name_en : name;
