import { rankOf } from '../rights';

export interface GuildMember {
  uid: string;
  name?: string;
  picture?: string;
  role?: string;
  joindate?: number | string;
  /** Where they are singing now. */
  onlineoutlet?: string;
  /** Behind their row. */
  background?: string;
  title_picture?: string;
  svip?: number;
  svip_badge?: string;
  qidol?: number;
  giftpoint?: number;
  giftranking?: number;
  receivedpoint?: number;
  receivedranking?: number;
}

/** The highest role first; those of one role stay as they came. */
export const byRole = (members: GuildMember[]) => members.toSorted((a, b) => rankOf(a.role) - rankOf(b.role));

/** What speaks against giving somebody this role, as a translation key. */
export function faultOf(role: string, member: GuildMember, members: GuildMember[]): string | undefined {
  if (role === 'Guild Master') return undefined;
  const isLed = members.some((other) => other.role === 'Guild Master' && other.uid !== member.uid);
  if (!isLed) return 'guild.Must have a Guild Master';
  return role === member.role ? 'guild.Already is this role' : undefined;
}
