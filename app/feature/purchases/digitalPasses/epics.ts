import { defer, exhaustMap, filter, mergeMap, throwError } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { digitalPassWallet, openDigitalPasses, setDigitalPassLoading } from '@/feature/purchases/digitalPasses/actions';
import { alert } from '@/platform/alert/alert';
import { wallet } from '@/platform/wallet/wallet';

const openDigitalPassesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openDigitalPasses),
    mergeMap(() => [
      navigateTo(RouteNames.DigitalPasses, { transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
      qlUsageThrowEvent(EVENT_ACTION.CLASS_FINDER_PASS_OPEN),
    ]),
  );

/**
 * Adds the pass to the phone's wallet. Ignores a second press while the pass is loading, because a second pass would open over
 * the first one. Doesn't open the pass if the user has gone to another screen or tab.
 */
const digitalPassWalletEpic: Epic = (actions, _store, { NavigationService, userService }) =>
  actions.pipe(
    ofType(digitalPassWallet),
    exhaustMap(() => {
      const { placeInFront } = NavigationService.selectors;
      const place = placeInFront();
      return defer(wallet.canAddPasses).pipe(
        mergeMap((isPossible) =>
          isPossible ? userService.getDigitalPass$() : throwError(() => new Error('The phone takes no passes')),
        ),
        filter(() => placeInFront() === place),
        mergeMap(({ data }) => wallet.addPass(data)),
        mergeMap((outcome): Action[] => {
          if (outcome === 'there') return [showInfo(strings.digitalPasses.alreadyAdded)];
          return outcome === 'added' ? [qlUsageThrowEvent(EVENT_ACTION.CLASS_FINDER_PASS_ADD_TO_WALLET)] : [];
        }),
        answerFailure(() => {
          alert.show({
            title: strings.digitalPasses.alertTitle,
            message: strings.addToWalletButton.iosButtonUnavailableTitle,
            buttons: [{ text: strings.digitalPasses.alertLater }],
          });
          return [];
        }),
        startWithEndWith(setDigitalPassLoading(true), setDigitalPassLoading(false)),
      );
    }),
  );

export const digitalPassEpics = combineEpics(openDigitalPassesEpic, digitalPassWalletEpic);
