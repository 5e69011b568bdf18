import { combineEpics } from '@/core/store/epics';
import { goodsEpics } from '@/feature/purchases/shop/epics/goods';
import { purchaseEpics } from '@/feature/purchases/shop/epics/purchases';
import { receiptEpics } from '@/feature/purchases/shop/epics/receipt';

/** Epics for the club's shop. */
export const shopEpics = combineEpics(goodsEpics, purchaseEpics, receiptEpics);
