import { EMPTY, map, mergeMap } from 'rxjs';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { showInfo } from '@/core/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import { urlScheme } from '@/core/server/endpoints';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { openMFPUpsellLink, openMFPUpsellNotificationLink } from '@/feature/progress/healthSync/actions';

const { subtitle, title } = strings.mealTrackerStrings.mfpUpsellNotEligible;

/** The address of the page on which clients connect their food diary app. The token signs them in there. */
const buildOfferLink = (userID: number, token: string) =>
  `${urlScheme.qlUsageEndpoint}/oAuthConnect.ashx?mode=mfpLandingPage&userID=${userID}&token=${encodeURIComponent(token)}`;

const openOfferEpic: Epic = (actions, { getState }, { oAuth2Service, User }) =>
  actions.pipe(
    ofType(openMFPUpsellLink),
    mergeMap(() => {
      const userID = User.id(getState(), true);
      return oAuth2Service.getConnectionToken$().pipe(
        mergeMap(({ data: { connectionToken } }) => {
          void externalLinks.openApp(buildOfferLink(userID, connectionToken));
          return EMPTY;
        }),
        catchFailure(),
      );
    }),
  );

const checkOfferEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(openMFPUpsellNotificationLink),
    mergeMap(() =>
      dailyNutritionService.GetMfpUpsellCode$(User.id(getState())).pipe(
        map(
          ({ isEligibleLocation, isMFPPremium }): Action =>
            isEligibleLocation && !isMFPPremium ? openMFPUpsellLink() : showInfo(title, subtitle),
        ),
        catchFailure(),
      ),
    ),
  );

/** Epics for the offer of the diary app's paid plan, for clients who track their meals in that app. */
export const partnerDiaryEpics = combineEpics(openOfferEpic, checkOfferEpic);
