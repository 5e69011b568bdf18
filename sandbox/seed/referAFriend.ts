/*
 * Switches on the referral programmes by adding settings to the `addons` of groups 10 and 20. Both
 * groups must exist before it runs.
 */
import type { ClubReferralConfig, OwnReferralConfig } from '@/feature/home/referAFriend/types';
import type { Seed } from '../business';

const own: OwnReferralConfig = {
  invitationContentPrefix: 'Hi!',
  invitationContent: 'I train at Northside Studio, and your first session there is on the house.',
  referralUrl: 'northside.me/app/booking/first-session',
  toggleEnabled: true,
};
const club: ClubReferralConfig = {
  bannerContent: 'Your friend trains a week for free.',
  bannerImage: { option: 'Default' },
  invitationButtonContent: '',
  invitationContentPrefix: 'Hi!',
  invitationContent: 'Come and train with me at Harbour Club. Your first week is free.',
  referralUrl: 'https://harbour.example.com/friends',
  collectMemberId: false,
  referralOption: 'link',
};

/** The referral programmes of the studio and the club. */
export const seedReferAFriend: Seed = ({ groups }) => {
  // The configurations are stored as JSON text, so readers have to parse them. Later changes to
  // the objects above don't reach the groups.
  const [studio, harbour] = [groups[10], groups[20]];
  studio.addons = {
    ...studio.addons,
    qmReferAFriend: { enabled: true, referralConfiguration: JSON.stringify(own) },
    qmReferAFriendProspectTracking: { enabled: true },
  };
  // Both levels are spread, so other add-ons and other `xol` settings survive. Spreading a missing
  // `xol` adds nothing.
  harbour.addons = {
    ...harbour.addons,
    xol: { ...harbour.addons?.xol, referralConfiguration: JSON.stringify(club) },
  };
};
