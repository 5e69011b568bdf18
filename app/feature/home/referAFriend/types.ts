export const ImageTypes = { Default: 'Default', NoImage: 'NoImage', Custom: 'Custom' } as const;
export type ImageTypes = (typeof ImageTypes)[keyof typeof ImageTypes];

/** A business's invitation: the text that its clients send to their friends, and the link in it. */
export type Invitation = { invitationContent: string; invitationContentPrefix: string; referralUrl: string };

/** The invitation of the app's own referral programme. */
export type OwnReferralConfig = Invitation & { toggleEnabled: boolean };

/** The invitation that a club configures in its own system. Any of the texts may be empty. */
export type ClubReferralConfig = { [Field in keyof Invitation]: Invitation[Field] | null } & {
  bannerContent: string | null;
  bannerImage: { option?: ImageTypes; url?: string } | null;
  invitationButtonContent: string | null;
  collectMemberId: unknown;
  referralOption: unknown;
};
