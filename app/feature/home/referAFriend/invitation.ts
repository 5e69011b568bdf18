import type { Invitation } from '@/feature/home/referAFriend/types';

const referralUrlRegex = /^(https?:\/\/)?[^/]*\.me\/app\/booking/;
/** True if the link opens a public booking page of a business. */
const isExternalBookingLink = (url: string) => referralUrlRegex.test(url);

/**
 * Adds the id of the user who invites a friend. Does this only for links to the booking page, because other pages don't
 * use the id.
 */
const buildLink = (url: string, referrerID?: number) => {
  if (!url) return '';
  const link = /^https?:/i.test(url) ? url : `https://${url}`;
  if (!referrerID || !isExternalBookingLink(url)) return link;
  return `${link}${link.includes('?') ? '&' : '?'}referrer=${referrerID}`;
};

/** Returns the text for the friend. Pass `referrerID` only if the business tracks referrals. */
export const buildInvitation = (
  { invitationContentPrefix, invitationContent, referralUrl }: { [Field in keyof Invitation]: string | null },
  referrerID?: number,
) =>
  [invitationContentPrefix, invitationContent, buildLink(referralUrl?.trim() ?? '', referrerID)]
    .filter(Boolean)
    .join('\n');
