import { map, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  getPurchaseList,
  openProductShareScreen,
  purchaseListFailed,
  savePurchaseList,
} from '@/feature/purchases/paymentInfo/actions';

const getPurchaseListEpic: Epic = (actions, _store, { paymentInfoService }) =>
  actions.pipe(
    ofType(getPurchaseList),
    switchMap(() =>
      paymentInfoService.getPlanList$().pipe(
        map((plans) => savePurchaseList(plans)),
        answerFailure((failure) => [purchaseListFailed(getErrorResponseData(failure)?.code)]),
      ),
    ),
  );

const openProductShareEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openProductShareScreen),
    map(({ payload }) =>
      navigateTo(RouteNames.ProductShare, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

export const productEpics = combineEpics(getPurchaseListEpic, openProductShareEpic);
