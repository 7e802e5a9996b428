import { isOn } from '../../../core/is-on';
import { UserInfo } from '../../../core/records/user';

/** When the package offered to a user lapses. Applicants are offered one in Hong Kong alone. */
export function offerEnd(
  { applicant, applicantexpiry = 0 }: UserInfo,
  topUpExpiry: number | undefined,
  country: string,
  now: number,
): number | undefined {
  if (topUpExpiry) return topUpExpiry;
  const applies = isOn(applicant) && applicantexpiry > now && country === 'hongkong';
  return applies ? applicantexpiry : undefined;
}
