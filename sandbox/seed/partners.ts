import type { Seed } from '../business';

export type PartnerName = 'fitbit' | 'garmin' | 'mfp' | 'withings';

declare module '../business' {
  interface Business {
    /** When the server last collected what a partner has of a user. Whether it's connected stands in the user's settings. */
    partnerSyncs: Record<number, Partial<Record<PartnerName, string>>>;
    /** The partner that keeps food diaries: who shares theirs, and whether its service is up. */
    diaryPartner: { sharing: Record<number, boolean>; isHealthy: boolean };
  }
}

export const seedPartners: Seed = (business) => {
  business.partnerSyncs = {};
  business.diaryPartner = { sharing: {}, isHealthy: true };
};
