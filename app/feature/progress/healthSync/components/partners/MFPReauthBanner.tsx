import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  setHideDashReauthBanner,
  setHideDiaryReauthBanner,
  setHideTempDashReauthBanner,
  setHideTempDiaryReauthBanner,
} from '@/feature/nutrition/mealTracker/actions/mfpBanners';
import { hideBannerAlert } from '@/feature/nutrition/mealTracker/alerts';
import { openMFPConnectWebView } from '@/feature/progress/healthSync/actions';
import { PartnerBanner } from '@/feature/progress/healthSync/components/partners/PartnerBanner';
import { connectImages } from '@/feature/progress/healthSync/images';
import { TEST_ID } from '@/ui/kit/testID/testID';

const places = {
  diary: { hide: setHideDiaryReauthBanner, showLater: setHideTempDiaryReauthBanner },
  dashboard: { hide: setHideDashReauthBanner, showLater: setHideTempDashReauthBanner },
};

/** Asks the user to connect MyFitnessPal again. The parent component decides who sees it. */
export const MFPReauthBanner = ({ isDiary = false }: { isDiary?: boolean }) => {
  const dispatch = useDispatch();
  const from = isDiary ? 'diary' : 'dashboard';
  useEffect(() => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MFP_REAUTH_BANNER_VIEWED, { from }));
  }, [dispatch, from]);
  const sendAway = (type: 'hide' | 'showLater') => () => {
    dispatch(places[from][type](true));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MFP_REAUTH_BANNER_HIDE, { type, from }));
  };
  const { button, title } = strings.mealTrackerStrings.mfpReauthBanner;
  return (
    <PartnerBanner
      buttonText={button}
      icon={connectImages.mfp}
      onClose={() => hideBannerAlert(sendAway('hide'), sendAway('showLater'), false)}
      onCloseTestID={TEST_ID.MEAL_TRACKER.MFP_REAUTH_BANNER_CLOSE}
      onPress={() => dispatch(openMFPConnectWebView())}
      testID={TEST_ID.MEAL_TRACKER.MFP_REAUTH_BANNER_REFRESH}
      text={title}
    />
  );
};
