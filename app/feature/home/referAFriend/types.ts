export const ImageTypes = { Default: 'Default', NoImage: 'NoImage', Custom: 'Custom' } as const;
export type ImageTypes = (typeof ImageTypes)[keyof typeof ImageTypes];

/** How a business words its invitation: what its clients send to their friends, and where the link in it leads. */
export type Invitation = { invitationContent: string; invitationContentPrefix: string; referralUrl: string };

/** The invitation of the app's own programme. */
export type OwnReferralConfig = Invitation & { toggleEnabled: boolean };

/** What a club sets up in its own system. Any of the texts may be empty. */
export type ClubReferralConfig = { [Field in keyof Invitation]: Invitation[Field] | null } & {
  bannerContent: string | null;
  bannerImage: { option?: ImageTypes; url?: string } | null;
  invitationButtonContent: string | null;
  collectMemberId: unknown;
  referralOption: unknown;
};
