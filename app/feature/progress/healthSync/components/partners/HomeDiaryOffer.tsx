import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { fetchMfpUpsellCode } from '@/feature/nutrition/mealTracker/actions/conflicts';
import { showMFPUpsellBanner } from '@/feature/nutrition/mealTracker/selectors/mfpBanners';
import { MFPUpsellBanner } from '@/feature/progress/healthSync/components/partners/MFPUpsellBanner';

/** Shows the offer for MyFitnessPal's paid plan on the home, if the client may have it. */
export const HomeDiaryOffer = () => {
  const dispatch = useDispatch();
  const hasOffer = useAppSelector(showMFPUpsellBanner);
  useEffect(() => {
    dispatch(fetchMfpUpsellCode());
  }, [dispatch]);
  if (!hasOffer) return null;
  return (
    <View style={styles.banner}>
      <MFPUpsellBanner />
    </View>
  );
};

const styles = StyleSheet.create({ banner: { paddingHorizontal: 16, paddingBottom: 12 } });
