import { combineEpics } from '@/core/store/epics';
import { accountEpics } from '@/feature/purchases/paymentInfo/epics/account';
import { historyEpics } from '@/feature/purchases/paymentInfo/epics/history';
import { paymentMethodEpics } from '@/feature/purchases/paymentInfo/epics/methods';
import { payPageEpics } from '@/feature/purchases/paymentInfo/epics/payPage';
import { paymentMethodPickedEpic } from '@/feature/purchases/paymentInfo/epics/picker';
import { purchaseListEpic } from '@/feature/purchases/paymentInfo/epics/products';

export const paymentInfoEpics = combineEpics(
  accountEpics,
  paymentMethodEpics,
  payPageEpics,
  historyEpics,
  paymentMethodPickedEpic,
  purchaseListEpic,
);
