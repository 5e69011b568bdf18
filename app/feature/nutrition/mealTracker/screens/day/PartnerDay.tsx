import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { MFPDetailsHint } from '@/feature/nutrition/mealTracker/components/partner/MFPDetailsHint';
import { MFPDiaryWidget } from '@/feature/nutrition/mealTracker/components/partner/MFPDiaryWidget';
import { getMFPUserData } from '@/feature/nutrition/mealTracker/selectors/meals';

type Props = { date: string; userID?: number };

/**
 * A day that the client tracks in a connected food diary app: that app's web page, and a hint where to find more. Shown only
 * for the selected user, because the accounts of other users aren't loaded.
 */
export const PartnerDay = ({ date, userID }: Props) => {
  const isInView = useAppSelector((state) => userID === User.id(state));
  const isTrainer = useAppSelector(User.isTrainer);
  const username = useAppSelector(getMFPUserData)?.connectedID;
  if (!isInView) return null;
  return (
    <View style={styles.partner}>
      <MFPDiaryWidget date={date} />
      {/* Hides the hint from trainers if the client's user name in the food diary app is unknown, because the link for trainers
         needs it. */}
      {(!isTrainer || username) && <MFPDetailsHint date={date} username={username ?? ''} />}
    </View>
  );
};

const styles = StyleSheet.create({ partner: { gap: 8, paddingHorizontal: 16, paddingBottom: 16 } });
