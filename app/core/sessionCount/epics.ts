/*
 * Decides when to ask for a rating and what follows from it. The start of a session can trigger a
 * request through the emitter, and always yields an action that makes the reducer count the
 * session. A rating leads either to the app store or to a prompt with a link for suggestions, and
 * a usage event is emitted in both cases unless a step fails.
 */
import { from, map, mergeMap } from 'rxjs';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { showPromt } from '@/core/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import { npsRating, storeUserSessionCount, userSetSessionCount } from '@/core/sessionCount/actions';
import { getLocalHasRatedNpsBefore, setLocalHasRatedNpsBefore } from '@/core/sessionCount/hasRated';
import { showNPS } from '@/core/sessionCount/npsEmitter';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getFeatureLink } from '@/core/support/links';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { storeReview } from '@/platform/storeReview/storeReview';

/**
 * True if the app must ask for a rating now: after 50 sessions, and after every 100. `count` doesn't include the
 * current session.
 */
const isTimeToAsk = (count: number) => count === 50 || (count > 0 && count % 100 === 0);

export const checkUserSessionCount: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(userSetSessionCount),
    map(() => {
      // The count is read before the emitted action reaches the reducer, so it doesn't include
      // this session yet. With a stored 50 the app asks, and the reducer then stores 51.
      const state = getState();
      const userId = User.id(state, true);
      if (!Group.isClub(state) && isTimeToAsk(state.sessionCount[userId] ?? 0)) showNPS();
      return storeUserSessionCount(userId);
    }),
  );

/**
 * The checks run from left to right and stop at the first that fails. A rating of 8 reads no
 * setting and doesn't query the store.
 */
const isFan = async (rating: number, userId: number) =>
  rating >= 9 && !(await getLocalHasRatedNpsBefore(userId)) && (await storeReview.isAvailable());

/** Sends users with a high rating to the app store, but only once. Asks all others what they miss. */
export const npsRatingEpic: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(npsRating),
    mergeMap(({ payload: { rating } }) => {
      const state = getState();
      const userId = User.id(state, true);
      const answer = async (): Promise<Action[]> => {
        const event = qlUsageThrowEvent(EVENT_ACTION.NPS_RATING, { rating });
        if (await isFan(rating, userId)) {
          await storeReview.request();
          // Must come after the request. If the request fails, this line isn't reached, and the
          // user can be sent to the store at a later rating.
          await setLocalHasRatedNpsBefore(userId, true);
          return [event];
        }
        const { alertTitle, alertSubtitle, alertButtonPrimary, alertButtonCancel } = strings.nps;
        const link = getFeatureLink(User.isTrainer(state), Group.isClub(state));
        const buttons = [
          { text: alertButtonPrimary, onPress: () => externalLinks.openApp(link) },
          { text: alertButtonCancel, style: 'cancel' as const },
        ];
        return [showPromt(alertTitle, alertSubtitle, buttons), event];
      };
      // The failure is caught within the stream of this one rating. Further out it would end the
      // whole epic, and later ratings would have no effect.
      return from(answer()).pipe(
        mergeMap((answers) => answers),
        catchFailure(),
      );
    }),
  );
