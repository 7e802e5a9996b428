/** A fixed number of points, and the money or the gems that they are exchanged for. */
export interface PointPackage {
  /** Only China's have one. */
  id?: number;
  kpoint: number;
  money?: number;
  /** In money, and as a share of it. */
  fee?: number;
  fee_percent?: number;
  /** So many points may be missing. */
  fee2?: number;
  /** Percent on top. */
  bonus?: number;
  gem?: number;
  /** The same in China. */
  kgem?: number;
}

export function affords(points: number, { kpoint, fee2 = 0 }: PointPackage): boolean {
  return points >= kpoint - fee2;
}
