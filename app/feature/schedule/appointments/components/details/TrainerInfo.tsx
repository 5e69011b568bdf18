/*
 * Shows a titled list section with a single row, in which the trainer's picture stands beside the
 * full name.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { getUserFullName } from '@/feature/schedule/appointments/rules';
import type { AppointmentTrainer } from '@/feature/schedule/appointments/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { ListItem } from '@/ui/list/ListItem';
import { ListSection } from '@/ui/list/ListSection';
import { ListTitle } from '@/ui/list/ListTitle';

/**
 * Without a `title`, or with `undefined`, the section gets the standard trainer heading.
 */
type Props = { trainer: AppointmentTrainer; title?: string };

/** The trainer of the appointment. */
export const TrainerInfo = ({ trainer, title = strings.appointmentStrings.details.trainer }: Props) => (
  <>
    <ListSection title={title} />
    <ListItem size={ListItem.Size.Medium}>
      <View style={styles.row}>
        <ProfilePicture profileIconUrl={trainer.profileIconUrl} />
        <View style={styles.name}>
          <ListTitle>{getUserFullName(trainer)}</ListTitle>
        </View>
      </View>
    </ListItem>
  </>
);

/**
 * React Native doesn't shrink children by default. `flexShrink` makes a long name wrap or shorten
 * in the space beside the picture instead of running past the edge of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flexShrink: 1 },
});
