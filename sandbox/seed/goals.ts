import { people } from '@/common/testing/people';
import type { Seed } from '../business';
import { keep } from '../units';

/** Weights in kilograms. */
type WeightGoal = { id: number; weightGoal: number; startWeight: number; achieved?: string };

declare module '../business' {
  interface Business {
    /** The weights that clients want to reach, or have reached, by user id. */
    weightGoals: Record<number, WeightGoal | undefined>;
  }
}

export const seedGoals: Seed = (business) => {
  const goal = { id: 1, weightGoal: keep(150, 'lbs'), startWeight: keep(178, 'lbs') };
  business.weightGoals = { [people.fullClient.profile.id]: goal };
};
