import type { CreditType } from '@/feature/training/workoutVideo/types';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** The paid minutes that are still available. */
    videoMinutes: Record<CreditType, number>;
  }
}

export const seedBilling: Seed = (business) => {
  business.videoMinutes = { videoCall: 600, videoUpload: 300, videoStream: 5000 };
};
