import type { Invitation } from '@/feature/home/referAFriend/types';

const referralUrlRegex = /^(https?:\/\/)?[^/]*\.me\/app\/booking/;
/** Does the link lead to the page on which a business takes bookings from anybody? */
const isExternalBookingLink = (url: string) => referralUrlRegex.test(url);

/** The booking page notes who has sent the visitor. Other pages know nothing of the app's users. */
const buildLink = (url: string, referrerID?: number) => {
  if (!url) return '';
  const link = /^https?:/i.test(url) ? url : `https://${url}`;
  if (!referrerID || !isExternalBookingLink(url)) return link;
  return `${link}${link.includes('?') ? '&' : '?'}referrer=${referrerID}`;
};

/** What the friend reads. The referrer is named where the business keeps track of them. */
export const buildInvitation = (
  { invitationContentPrefix, invitationContent, referralUrl }: { [Field in keyof Invitation]: string | null },
  referrerID?: number,
) =>
  [invitationContentPrefix, invitationContent, buildLink(referralUrl?.trim() ?? '', referrerID)]
    .filter(Boolean)
    .join('\n');
