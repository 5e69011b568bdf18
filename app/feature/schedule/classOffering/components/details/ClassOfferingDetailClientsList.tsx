import { StyleSheet, View } from 'react-native';
import { ClientsSectionHeader } from '@/feature/schedule/appointments/components/attendees/ClientsSectionHeader';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { Sp } from '@/ui/text/Typography';

const MAX_PROFILE_DISPLAY = 6;

/** Shows the number of attendees and some of their pictures. */
export const ClassOfferingDetailClientsList = ({ offering }: { offering: ClassOffering }) => {
  const { appointmentType, attendents, attendentsCount } = offering;
  const others = attendentsCount - MAX_PROFILE_DISPLAY;
  return (
    <>
      <ClientsSectionHeader enrolled={attendentsCount} maxClients={appointmentType.numberOfAttendees} />
      {attendentsCount > 0 && (
        <View style={styles.row}>
          {attendents.slice(0, MAX_PROFILE_DISPLAY).map(({ id, profileIconUrl }) => (
            <View key={id} style={styles.picture}>
              <ProfilePicture profileIconUrl={profileIconUrl} />
            </View>
          ))}
          {others > 0 && <Sp style={styles.others}>{`+${others}`}</Sp>}
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', padding: 16 },
  picture: { marginLeft: -5 },
  others: { marginLeft: 8 },
});
