import { drawings } from './drawings.ts';

type PictureKind = keyof typeof drawings;

/** The address of a picture that the asset host draws from a name. */
export type Picture = (kind: PictureKind, name: string) => string;

export function picturesOn(assetHost: string): Picture {
  return (kind, name) => `${assetHost}/pictures/${kind}/${encodeURIComponent(name)}.svg`;
}

/** The same name always gives the same picture. */
export function draw(kind: string, name: string): string | undefined {
  return Object.hasOwn(drawings, kind) ? drawings[kind as PictureKind](name) : undefined;
}
