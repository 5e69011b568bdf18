import type { Seed } from '../business';

export type PartnerName = 'fitbit' | 'garmin' | 'mfp' | 'withings';

declare module '../business' {
  interface Business {
    /**
     * The times of the last synchronisation with each partner, by user id. The user's settings say whether the partner is
     * connected.
     */
    partnerSyncs: Record<number, Partial<Record<PartnerName, string>>>;
    /** The partner with the food diary: the users who share theirs, and whether the partner's service is available. */
    diaryPartner: { sharing: Record<number, boolean>; isHealthy: boolean };
  }
}

export const seedPartners: Seed = (business) => {
  business.partnerSyncs = {};
  business.diaryPartner = { sharing: {}, isHealthy: true };
};
