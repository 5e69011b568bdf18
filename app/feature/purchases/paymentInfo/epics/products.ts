import { map, switchMap } from 'rxjs';
import { answerFailure, getErrorCode } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { getPurchaseList, purchaseListFailed, savePurchaseList } from '@/feature/purchases/paymentInfo/actions';

/** Loads the products that the business sells. Clients can be filtered by them. */
export const purchaseListEpic: Epic = (actions, _store, { paymentInfoService }) =>
  actions.pipe(
    ofType(getPurchaseList),
    switchMap(() =>
      paymentInfoService.getPlanList$().pipe(
        map((plans) => savePurchaseList(plans)),
        answerFailure((failure) => [purchaseListFailed(getErrorCode(failure))]),
      ),
    ),
  );
