import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { getClubOccupancy } from '@/feature/schedule/club/actions';
import { ClubDistance } from '@/feature/schedule/club/components/find/SearchResultItem';
import { ClubDetails } from '@/feature/schedule/club/components/info/ClubDetails';
import { FavoriteButton } from '@/feature/schedule/club/components/info/FavoriteButton';
import type { ClubLocation } from '@/feature/schedule/club/types';
import { appState } from '@/platform/appState/appState';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { H5 } from '@/ui/text/Typography';

/** The details of the club that is selected on the map. They cover less than half of the map. */
export const BottomClubInfo = ({ club }: { club: ClubLocation }) => {
  const dispatch = useDispatch();
  const { height } = useWindowDimensions();
  useEffect(() => {
    const load = () => dispatch(getClubOccupancy(club.id));
    load();
    // Reload when the user returns to the app, because the occupancy changes often.
    return appState.listen((state) => state === 'active' && load());
  }, [dispatch, club.id]);
  return (
    <View style={[styles.card, { maxHeight: height * 0.45 }]}>
      <View style={styles.head}>
        <View style={styles.name}>
          <H5 accessibilityRole="header" numberOfLines={2}>
            {club.name}
          </H5>
          <ClubDistance distance={club.distance} />
        </View>
        <FavoriteButton club={club} />
      </View>
      <ScrollView style={styles.details}>
        <ClubDetails club={club} />
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    ...column,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colorTable.colors.white,
    boxShadow: '0 0 12px rgba(0, 0, 0, 0.2)',
    overflow: 'hidden',
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingTop: 16,
    paddingBottom: 8,
    paddingHorizontal: 16,
  },
  name: { flex: 1, gap: 2 },
  details: { flexGrow: 0 },
});
