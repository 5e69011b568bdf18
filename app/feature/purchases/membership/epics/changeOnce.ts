import { map, type Observable } from 'rxjs';
import { createAddOnce } from '@/core/requests/addOnce';
import type { Services } from '@/core/store/state';
import type { MembershipDetails } from '@/feature/purchases/membership/types';

type Change<Asked> = {
  /** Whose membership, and what else tells this change from others. */
  wish: { userID: number; planId?: string };
  /** What comes back once the change is made: after a lost answer that of the first try. */
  asked: Asked;
  change$: () => Observable<unknown>;
  isMade: (record: MembershipDetails) => boolean;
};

/**
 * Changes a membership once, although the answer may get lost and the member press again: whether it was changed stands in
 * its record.
 */
export const createChangeOnce = ({ membershipService }: Pick<Services, 'membershipService'>) => {
  const addOnce = createAddOnce();
  return <Asked>({ wish, asked, change$, isMade }: Change<Asked>) =>
    addOnce({
      wish,
      add$: () => change$().pipe(map(() => asked)),
      find$: () => membershipService.getMembership$().pipe(map((record) => (isMade(record) ? asked : undefined))),
    });
};
