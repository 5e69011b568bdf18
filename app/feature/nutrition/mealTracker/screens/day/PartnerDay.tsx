import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { MFPDetailsHint } from '@/feature/nutrition/mealTracker/components/partner/MFPDetailsHint';
import { MFPDiaryWidget } from '@/feature/nutrition/mealTracker/components/partner/MFPDiaryWidget';
import { getMFPUserData } from '@/feature/nutrition/mealTracker/selectors/meals';

type Props = { date: string; userID?: number };

/**
 * A day that the client keeps in MyFitnessPal: the partner's own page of it, and where to read more. Of the accounts there,
 * only that of the user in view is known.
 */
export const PartnerDay = ({ date, userID }: Props) => {
  const isInView = useAppSelector((state) => userID === User.id(state));
  const isTrainer = useAppSelector(User.isTrainer);
  const username = useAppSelector(getMFPUserData)?.connectedID;
  if (!isInView) return null;
  return (
    <View style={styles.partner}>
      <MFPDiaryWidget date={date} />
      {/* Trainers are led to the client's page, which has the client's name in its address. */}
      {(!isTrainer || username) && <MFPDetailsHint date={date} username={username ?? ''} />}
    </View>
  );
};

const styles = StyleSheet.create({ partner: { gap: 8, paddingHorizontal: 16, paddingBottom: 16 } });
