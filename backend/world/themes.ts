/*
 * Turns a fixed list of names into numbered and priced stage backgrounds.
 */
import type { Picture } from '../files/pictures.ts';

export interface Theme {
  id: number;
  name: string;
  thumbnail: string;
  price: number;
}

/** The backgrounds of the stage. Everybody owns the first. */
export function themeTable(picture: Picture): Theme[] {
  // The order counts: the first becomes id 1 at 0, the ninth id 9 at 480.
  return [
    'Velvet Curtain',
    'City Rain',
    'Lantern River',
    'Rooftop Dawn',
    'Neon Arcade',
    'Paper Moon',
    'Ferry at Night',
    'Greenhouse',
    'Record Shop',
  ].map((name, index) => ({
    id: index + 1,
    name,
    thumbnail: picture('scene', name),
    price: index * 60,
  }));
}
