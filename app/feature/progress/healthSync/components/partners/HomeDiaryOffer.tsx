import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { fetchMfpUpsellCode } from '@/feature/nutrition/mealTracker/actions/conflicts';
import { showMFPUpsellBanner } from '@/feature/nutrition/mealTracker/selectors/mfpBanners';
import { MFPUpsellBanner } from '@/feature/progress/healthSync/components/partners/MFPUpsellBanner';

/** The offer on the home of the partner with which the client logs meals. */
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
