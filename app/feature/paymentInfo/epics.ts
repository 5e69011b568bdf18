import { map, switchMap } from 'rxjs';
import { catchFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { getPurchaseList, savePurchaseList } from '@/feature/paymentInfo/actions';

export const paymentInfoEpics: Epic = (actions, _store, { paymentInfoService }) =>
  actions.pipe(
    ofType(getPurchaseList),
    switchMap(() =>
      paymentInfoService.getPlanList$().pipe(
        map((plans) => savePurchaseList(plans)),
        catchFailure(),
      ),
    ),
  );
