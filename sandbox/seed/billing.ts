import type { CreditType } from '@/feature/training/workoutVideo/types';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** Paid for and not used yet. */
    videoMinutes: Record<CreditType, number>;
  }
}

export const seedBilling: Seed = (business) => {
  business.videoMinutes = { videoCall: 600, videoUpload: 300, videoStream: 5000 };
};
