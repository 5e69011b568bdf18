import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { ClubDetails } from '@/feature/schedule/club/components/info/ClubDetails';
import { getClub } from '@/feature/schedule/club/selectors';
import type { ClubLocation } from '@/feature/schedule/club/types';

/** Shows the details of the member's club or, if the business has no clubs, of the client's location. */
export const ClubInformation = () => {
  const club = useAppSelector((state) => getClub(state) ?? (User.userLocation(state) as ClubLocation | undefined));
  return (
    <View style={styles.block}>
      <ClubDetails club={club} showMap />
    </View>
  );
};

const styles = StyleSheet.create({ block: { marginBottom: 24, backgroundColor: colors.white } });
