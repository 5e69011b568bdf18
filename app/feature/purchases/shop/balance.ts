import { map, type Observable } from 'rxjs';
import type { Services } from '@/core/store/state';
import type { SessionBalanceItem } from '@/feature/purchases/sessionCredits/types';

/** More than anybody buys one by one. */
const UNLIMITED = 1_000_000;

/** What sessions are paid for, whether once or again and again: they serve any appointment or class of this type. */
export const sessionsOf = (typeID: string) => `sessions ${typeID}`;

/** How much a package adds to what a member has bought; 0 stands for as many sessions as they like. */
export const boughtWith = (quantity: number) => quantity || UNLIMITED;

/** How many sessions of one type, or of all, a member has bought so far, and whether one of the level is left. */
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
