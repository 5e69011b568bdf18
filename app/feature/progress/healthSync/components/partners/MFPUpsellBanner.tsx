import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import {
  setHideTempConnectUpsellBanner,
  setShowMfpUpsellConnectBanner,
} from '@/feature/nutrition/mealTracker/actions/mfpBanners';
import { hideBannerAlert } from '@/feature/nutrition/mealTracker/alerts';
import { openMFPUpsellLink } from '@/feature/progress/healthSync/actions';
import { PartnerBanner } from '@/feature/progress/healthSync/components/partners/PartnerBanner';
import { connectImages } from '@/feature/progress/healthSync/images';

/** An offer for the paid plan of MyFitnessPal. The parent component decides who sees it. */
export const MFPUpsellBanner = () => {
  const dispatch = useDispatch();
  const hide = () => dispatch(setShowMfpUpsellConnectBanner(false));
  const showLater = () => dispatch(setHideTempConnectUpsellBanner(true));
  const { button, title } = strings.mealTrackerStrings.mfpUpsellBanner;
  return (
    <PartnerBanner
      buttonText={button}
      icon={connectImages.mfp}
      onClose={() => hideBannerAlert(hide, showLater, false)}
      onPress={() => dispatch(openMFPUpsellLink())}
      text={title}
    />
  );
};
