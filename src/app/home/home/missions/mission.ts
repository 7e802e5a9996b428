import { EditionName } from '../../../core/edition';
import { ReferralMission } from '../../../core/records/people';

/** What the button of a mission does: fetch the reward, or lead to where the mission is done. */
export type MissionStep =
  'redeem' | 'show' | 'claimed' | { route: string; query?: Record<string, string> } | undefined;

const routes: Record<string, Exclude<MissionStep, string>> = {
  sing: { route: 'song-list', query: { type: 'sing' } },
  receivegift: { route: 'song-list', query: { type: 'sing' } },
  topup: { route: 'package2' },
  gift: { route: 'gift' },
};

/** These exist in the international edition alone, where any other mission is paid out at once. */
const internationalRoutes: typeof routes = {
  ...routes,
  topup: { route: 'package2', query: { tab: 'package' } },
  screenchat: { route: 'home-singing' },
  marketplace: { route: 'tabs/singearn' },
};

export function nextStep(
  { status, type, amount, amounthit }: ReferralMission,
  edition: EditionName,
): MissionStep {
  const isChina = edition === 'china';
  if (status === 'Claimed') return isChina ? 'claimed' : 'show';
  if (amounthit >= amount) return 'redeem';
  return isChina ? routes[type] : (internationalRoutes[type] ?? 'show');
}

export function buttonText({ status, type, amount, amounthit }: ReferralMission): string {
  if (status === 'Claimed') return 'referral.Done';
  if (amounthit >= amount) return 'referral.Claim';
  if (type === 'sing' || type === 'receivegift') return 'referral.Sing Now';
  return type === 'topup' ? 'referral.Topup Now' : 'referral.Send Now';
}
