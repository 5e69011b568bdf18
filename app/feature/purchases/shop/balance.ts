import { map, type Observable } from 'rxjs';
import type { Services } from '@/core/store/state';
import type { SessionBalanceItem } from '@/feature/purchases/sessionCredits/types';

/** Unlimited sessions count as this number. Nobody buys so many single sessions. */
const UNLIMITED = 1_000_000;

/**
 * Names what a payment for sessions of this type is for, so that `pay` can recognise a second payment for the same thing (see
 * `Payment`). One-time and recurring purchases have the same name, because their sessions can be used for the same appointments
 * and classes.
 */
export const sessionsOf = (typeID: string) => `sessions ${typeID}`;

/** By how many sessions a package increases the member's balance. A quantity of 0 means unlimited. */
export const boughtWith = (quantity: number) => quantity || UNLIMITED;

/**
 * Loads how many sessions of a type the member has bought in total, and whether one with the level `levelID` is left. Without a
 * `typeID`, counts all types.
 */
export const readBalance$ = (
  userID: number,
  { typeID, levelID }: { typeID?: string; levelID?: string },
  { SessionTrackingService }: Pick<Services, 'SessionTrackingService'>,
): Observable<{ bought: number; isLeft: boolean }> =>
  SessionTrackingService.getSessionBalance$(userID).pipe(
    map((locations) => {
      const lines = locations
        .flatMap(({ sessions }) => sessions)
        .filter(({ eventTypeExternalID }) => !typeID || String(typeID) === String(eventTypeExternalID));
      const count = ({ availableCredits: left, purchased = Math.max(left, 0) }: SessionBalanceItem) =>
        purchased + (left < 0 ? UNLIMITED : 0);
      return {
        bought: lines.reduce((sum, line) => sum + count(line), 0),
        isLeft: lines.some(
          (line) => String(line.levelID) === String(levelID) && line.availableCredits !== 0 && !line.isExpired,
        ),
      };
    }),
  );
