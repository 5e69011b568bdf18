/*
 * Lays out the inside of a redesigned tile: level, name, duration, remaining sessions and a
 * button. It draws no frame and handles no press outside the button, so a wrapper has to supply
 * both, using the shared size. The wrapper and the button should get the same handler, so that a
 * press anywhere does the same.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { formatSessions } from '@/feature/schedule/appointments/components/upcoming/sessions';
import type { AssociatedAppointment } from '@/feature/schedule/appointments/types';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { H3, Scp, Sp } from '@/ui/text/Typography';

/**
 * The wrappers spread this into their styles, and the see-more tile takes its height from it, so
 * one change resizes the whole row.
 */
export const TILE = { width: 260, height: 172 };

export type TileProps = { associatedAppointment: AssociatedAppointment; onPress: () => void };

const { appointmentBook, duration: formatDuration } = strings.appointmentTexts.bookNextAppointment;

/**
 * The content of a tile with an appointment type that can be booked. The whole tile can be pressed, but screen readers announce
 * only its button.
 */
export const AppointmentTile = ({
  associatedAppointment,
  onPress,
  color,
}: TileProps & { color?: string }): ReactNode => {
  const { name, eventLevelName, duration } = associatedAppointment;
  // This is `undefined` for `UNLIMITED_BOOKING`, and the line is then left out.
  const sessions = formatSessions(associatedAppointment);
  // Without a colour this is `false`, which React Native skips in styles, so the texts keep their
  // own colours.
  const text = color !== undefined && { color };
  return (
    <>
      <Scp numberOfLines={1} style={text}>
        {eventLevelName}
      </Scp>
      <H3 numberOfLines={2} style={[styles.name, text]}>
        {name}
      </H3>
      <View style={styles.foot}>
        <View style={styles.details}>
          <Sp style={text}>{formatDuration(duration)}</Sp>
          {sessions && (
            <Scp numberOfLines={1} style={text}>
              {sessions}
            </Scp>
          )}
        </View>
        <FilledButton
          accessibilityLabel={`${appointmentBook} ${[name, eventLevelName].filter(Boolean).join(', ')}`}
          buttonStyle={buttonStyle}
          onPress={onPress}
          testID={getTestID(TEST_ID.DASHBOARD.UPCOMING_APPOINTMENTS_LIST_ITEM_BOOK, eventLevelName)}
        >
          {appointmentBook}
        </FilledButton>
      </View>
    </>
  );
};

const buttonStyle = { size: { minHeight: 40, paddingHorizontal: 24 } };

/**
 * `name` takes the free height and so pushes `foot` to the bottom. `details` takes the width that
 * the button leaves.
 */
const styles = StyleSheet.create({
  name: { flex: 1 },
  foot: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  details: { flex: 1 },
});
