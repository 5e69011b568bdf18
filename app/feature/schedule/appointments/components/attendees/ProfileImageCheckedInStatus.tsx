/*
 * Draws a profile picture and lays a small check-in image over its lower right corner if the
 * attendee has checked in.
 */
import { Image, StyleSheet, View } from 'react-native';
import { appointmentImages } from '@/feature/schedule/appointments/images';
import type { AppointmentAttendee } from '@/feature/schedule/appointments/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';

type Props = Pick<AppointmentAttendee, 'profileIconUrl' | 'checkedIn'>;

/** An attendee's picture, with a mark if they have checked in. */
export const ProfileImageCheckedInStatus = ({ profileIconUrl, checkedIn }: Props) => (
  <View>
    <ProfilePicture profileIconUrl={profileIconUrl} />
    {checkedIn && <Image source={appointmentImages.checkedIn} style={styles.mark} />}
  </View>
);

/**
 * The negative offsets let the mark stick out of the picture by 4 to the right and 2 at the
 * bottom.
 */
const styles = StyleSheet.create({
  mark: { position: 'absolute', right: -4, bottom: -2, width: 16, height: 16 },
});
