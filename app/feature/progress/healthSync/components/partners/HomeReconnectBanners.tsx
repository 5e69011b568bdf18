import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { showsDashReauthBanner } from '@/feature/nutrition/mealTracker/selectors/mfpBanners';
import {
  dismissFitbitBanner,
  getFitbitBannerInfo,
  openFitbitConnectionScreen,
} from '@/feature/progress/healthSync/actions';
import { MFPReauthBanner } from '@/feature/progress/healthSync/components/partners/MFPReauthBanner';
import { PartnerBanner } from '@/feature/progress/healthSync/components/partners/PartnerBanner';
import { connectImages } from '@/feature/progress/healthSync/images';
import { needsFitbitReconnect } from '@/feature/progress/healthSync/selectors';

/** Banners on the home that ask the user to connect Fitbit or MyFitnessPal again, because the connection has expired. */
export const HomeReconnectBanners = () => {
  const dispatch = useDispatch();
  const hasExpired = useAppSelector(needsFitbitReconnect);
  const showsFitbit = useAppSelector(({ fitbit }) => fitbit.displayFitbitBanner);
  const showsMfp = useAppSelector(showsDashReauthBanner);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a changed profile can show a dismissed banner again
  useEffect(() => {
    dispatch(getFitbitBannerInfo());
  }, [dispatch, hasExpired]);
  if (!showsFitbit && !showsMfp) return null;
  const { button, title } = strings.fitbit.reconnectBanner;
  return (
    <View style={styles.banners}>
      {showsFitbit && (
        <PartnerBanner
          buttonText={button}
          icon={connectImages.fitbit}
          onClose={() => dispatch(dismissFitbitBanner())}
          onPress={() => dispatch(openFitbitConnectionScreen())}
          text={title}
        />
      )}
      {showsMfp && <MFPReauthBanner />}
    </View>
  );
};

const styles = StyleSheet.create({ banners: { gap: 4, paddingHorizontal: 16, paddingBottom: 12 } });
