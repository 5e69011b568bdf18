import { useDispatch } from 'react-redux';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { getCouponDetail, getPlanDetail } from '@/feature/community/messenger/selectors/cards';
import type { MessageId } from '@/feature/community/messenger/types';

/**
 * Returns a function that opens the payment page for a message's product or for one of its session packs. Returns `undefined`
 * if the product has no payment page.
 */
export const usePaymentPage = (messageId: MessageId) => {
  const dispatch = useDispatch();
  const link = useAppSelector(getPlanDetail(messageId))?.paymentLink;
  const couponID = useAppSelector(getCouponDetail(messageId))?.couponID;
  if (!link) return undefined;
  return (planSessionID?: number) => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.PM_MSG_UPSELL_CLICK));
    // The link already has a parameter for the product, so further parameters begin with "&".
    const pack = planSessionID ? `&planSessionID=${planSessionID}` : '';
    externalLinks.openLink(`${link}${pack}${couponID ? `&code=${couponID}` : ''}`);
  };
};
