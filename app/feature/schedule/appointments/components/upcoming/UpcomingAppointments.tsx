/*
 * Shows a horizontal row of the club's appointment types and opens the free times of the type that
 * is pressed. One hook supplies the types, another the function that opens the times and a notice
 * to render. A feature flag switches the heading, the tiles and the closing tile together, so the
 * two looks don't mix.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { useClubAppointments } from '@/feature/schedule/appointments/components/booking/useClubAppointments';
import { useOpenClubSlots } from '@/feature/schedule/appointments/components/booking/useOpenClubSlots';
import {
  AppointmentTypesSeeMore,
  AppointmentTypeTile,
} from '@/feature/schedule/appointments/components/upcoming/AppointmentTypeTile';
import { UpcomingAppointmentItemReimagine } from '@/feature/schedule/appointments/components/upcoming/UpcomingAppointmentItemReimagine';
import { UpcomingAppointmentSeeMoreReimagine } from '@/feature/schedule/appointments/components/upcoming/UpcomingAppointmentSeeMoreReimagine';
import { UpcomingAppointmentWithImageItemReimagine } from '@/feature/schedule/appointments/components/upcoming/UpcomingAppointmentWithImageItemReimagine';
import { FlatList } from '@/ui/screen/FlatList';
import { SectionTitle } from '@/ui/text/SectionTitle';

const { reskinTitle, title } = strings.appointmentTexts.bookNextAppointment;

/** The maximum number of tiles. The last tile opens the full list. */
const MOST = 10;

/** A row on the home screen with appointment types that the member can book at the club. */
export const UpcomingAppointments = () => {
  const { appointments } = useClubAppointments();
  const { openSlots, notice } = useOpenClubSlots();
  const { allowTotalRedesign } = useFeatureFlags();
  // Without types, the heading is left out too. The hooks stay above this return, because React
  // needs them to run in the same order on every render.
  if (!appointments.length) return null;
  // With 14 types, the row shows the first 10 and then the see-more tile, which is a footer and
  // also appears after a shorter list. The key joins two IDs, so entries that share a type but
  // differ in level stay distinct.
  return (
    <View style={styles.section}>
      <View style={styles.title}>
        <SectionTitle>{allowTotalRedesign ? reskinTitle : title}</SectionTitle>
      </View>
      <FlatList
        contentContainerStyle={styles.row}
        data={appointments.slice(0, MOST)}
        horizontal
        keyExtractor={({ externalAppointmentTypeID, eventLevelID }) => `${externalAppointmentTypeID}_${eventLevelID}`}
        ListFooterComponent={allowTotalRedesign ? <UpcomingAppointmentSeeMoreReimagine /> : <AppointmentTypesSeeMore />}
        renderItem={({ item }) => {
          const tile = { associatedAppointment: item, onPress: () => openSlots(item) };
          // The classic look returns before the picture is checked, so it ignores `imageUrl`.
          if (!allowTotalRedesign) return <AppointmentTypeTile {...tile} />;
          // An empty `imageUrl` counts as no picture and gives the plain card.
          return item.imageUrl ? (
            <UpcomingAppointmentWithImageItemReimagine {...tile} appointmentImage={item.imageUrl} />
          ) : (
            <UpcomingAppointmentItemReimagine {...tile} />
          );
        }}
        showsHorizontalScrollIndicator={false}
      />
      {notice}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { paddingBottom: 8 },
  title: { paddingHorizontal: 16 },
  row: { gap: 12, paddingHorizontal: 16 },
});
