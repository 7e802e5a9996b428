import { createPipe } from 'imask';
import { ShapeOf } from '../ui/shape';

/** Papers have names such as "Devi A/P Raman" and "Tan @ Lim Mei-Ling"; a digit or another script is not taken. */
export const latinName: ShapeOf = (typed, before) => (/^[a-z\s/@.,'’-]*$/i.test(typed) ? typed : before);

/** The country's mask is that of its own card. */
export const documentNumber = (kind: string, mask?: string): ShapeOf | undefined =>
  mask && kind !== 'passport' ? createPipe({ mask }) : undefined;

/** One or two letters, then digits. */
export const taxNumber: ShapeOf = (typed) => /^(?:[a-z]{1,2}\d*)?/i.exec(typed)?.[0] ?? '';
