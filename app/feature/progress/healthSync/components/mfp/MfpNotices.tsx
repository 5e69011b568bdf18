import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { showMFPUpsellBanner } from '@/feature/nutrition/mealTracker/selectors/mfpBanners';
import { MFPUpsellBanner } from '@/feature/progress/healthSync/components/partners/MFPUpsellBanner';
import { getMfpIsHealthy, getMfpSyncErrorFlag } from '@/feature/progress/healthSync/selectors';
import { Banner } from '@/ui/banners/Banner';
import { bannerImages } from '@/ui/banners/images';
import { AlertLabel } from '@/ui/text/AlertLabel';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { mfpSyncErrorTxt, warningBanner } = strings.connectApps;

const More = () => <AnimatedLabel style={styles.more}>{warningBanner.more}</AnimatedLabel>;

/** Shows problems with the food diary in MyFitnessPal, and the offer for MyFitnessPal's paid plan. */
export const MfpNotices = () => {
  const isHealthy = useAppSelector(getMfpIsHealthy);
  const hasFailed = useAppSelector(getMfpSyncErrorFlag);
  const hasOffer = useAppSelector(showMFPUpsellBanner);
  if (isHealthy && !hasFailed && !hasOffer) return null;
  return (
    <View style={styles.notices}>
      {!isHealthy && (
        <Banner
          color={orange3}
          leftIcon={bannerImages.warning}
          onBannerPress={() => externalLinks.openApp(appConstants.knownIssuesLink)}
          rightButtonComponent={More}
          text={warningBanner.title}
        />
      )}
      {hasFailed && <AlertLabel style={styles.error}>{mfpSyncErrorTxt}</AlertLabel>}
      {hasOffer && <MFPUpsellBanner />}
    </View>
  );
};

const { orange3, red1 } = colorTable.colors;

const styles = StyleSheet.create({
  notices: { gap: 16 },
  more: { marginHorizontal: 10, fontSize: 16, color: orange3 },
  error: { marginHorizontal: 24, fontSize: 13, lineHeight: 18, textAlign: 'center', color: red1 },
});
