import { soundRecords, textOf } from '../../../core/records/sound-records';

/** A way to attack, as the core service tells it. */
interface SkillRecord {
  uuid: string;
  name?: string;
  icon?: string;
  damage?: number;
  /** In gems; 0 for a free one. */
  kgem_cost?: number;
  critical_rate?: number;
  critical_multiplier?: number;
  /** One colour each, by what it is for. */
  artworks?: Record<string, string>[];
}

export interface Skill {
  uuid: string;
  name: string;
  icon?: string;
  damage: number;
  /** Without a price it cannot be used. */
  price?: number;
  /** From 0 to 1. */
  criticalRate: number;
  multiplier: number;
  colours: { border?: string; shadow?: string; text?: string };
}

export function skillsOf(records: unknown): Skill[] {
  return soundRecords<SkillRecord>(records, 'uuid').map((skill) => {
    const colours = Object.assign({}, ...soundRecords<Record<string, string>>(skill.artworks));
    return {
      uuid: skill.uuid,
      name: textOf(skill.name) ?? '',
      icon: textOf(skill.icon),
      damage: Number(skill.damage) || 0,
      price: skill.kgem_cost == null ? undefined : Number(skill.kgem_cost),
      criticalRate: Number(skill.critical_rate) || 0.1,
      multiplier: Number(skill.critical_multiplier) || 2,
      colours: {
        border: colours['border-color'],
        shadow: colours['shadow-color'],
        text: colours['text-color'],
      },
    };
  });
}

/** What a hit does, for a draw between 0 and 1. */
export function hitOf({ damage, criticalRate, multiplier }: Skill, draw: number) {
  const critical = draw <= criticalRate;
  return { critical, damage: Math.round(critical ? damage * multiplier : damage) };
}
