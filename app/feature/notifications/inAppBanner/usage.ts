import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';

export const XolInAppBannerMixpanelTracker = {
  inAppBannerWidgetTapped: qlUsageThrowEvent(EVENT_ACTION.XOL_IN_APP_BANNER_WIDGET_TOUCH),
};
