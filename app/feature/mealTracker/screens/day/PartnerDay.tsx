import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { fetchMfpUpsellCode } from '@/feature/mealTracker/actions/conflicts';
import { MFPDetailsHint } from '@/feature/mealTracker/components/partner/MFPDetailsHint';

/** Where to read more about a day that the client keeps in MyFitnessPal. */
export const PartnerDay = ({ date }: { date: string }) => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const username = useAppSelector(({ mealTracker }) => mealTracker.mfpUpsellBanner.mfpUser?.connectedID);
  useEffect(() => {
    dispatch(fetchMfpUpsellCode());
  }, [dispatch]);
  // Trainers are led to the client's page, which has the client's name in its address.
  if (isTrainer && !username) return null;
  return (
    <View style={styles.hint}>
      <MFPDetailsHint date={date} username={username ?? ''} />
    </View>
  );
};

const styles = StyleSheet.create({ hint: { paddingHorizontal: 16, paddingBottom: 16 } });
