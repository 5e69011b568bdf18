import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { useClubAppointments } from '@/feature/schedule/appointments/components/booking/useClubAppointments';
import { useOpenClubSlots } from '@/feature/schedule/appointments/components/booking/useOpenClubSlots';
import { UpcomingAppointmentItemReimagine } from '@/feature/schedule/appointments/components/upcoming/UpcomingAppointmentItemReimagine';
import { UpcomingAppointmentSeeMoreReimagine } from '@/feature/schedule/appointments/components/upcoming/UpcomingAppointmentSeeMoreReimagine';
import { UpcomingAppointmentWithImageItemReimagine } from '@/feature/schedule/appointments/components/upcoming/UpcomingAppointmentWithImageItemReimagine';
import { FlatList } from '@/ui/screen/FlatList';
import { SectionTitle } from '@/ui/text/SectionTitle';

/** The last tile leads to the others. */
const MOST = 10;

/** What the member can book with the club next, as a row on the home. */
export const UpcomingAppointments = () => {
  const { appointments } = useClubAppointments();
  const { openSlots, notice } = useOpenClubSlots();
  if (!appointments.length) return null;
  return (
    <View style={styles.section}>
      <View style={styles.title}>
        <SectionTitle>{strings.appointmentTexts.bookNextAppointment.reskinTitle}</SectionTitle>
      </View>
      <FlatList
        contentContainerStyle={styles.row}
        data={appointments.slice(0, MOST)}
        horizontal
        keyExtractor={({ externalAppointmentTypeID, eventLevelID }) => `${externalAppointmentTypeID}_${eventLevelID}`}
        ListFooterComponent={<UpcomingAppointmentSeeMoreReimagine />}
        renderItem={({ item }) => {
          const tile = { associatedAppointment: item, onPress: () => openSlots(item) };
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
