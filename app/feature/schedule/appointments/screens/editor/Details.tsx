import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { isPaidSession } from '@/feature/schedule/appointments/rules';
import { type AppointmentForm, durationOf, isRemote } from '@/feature/schedule/appointments/screens/editor/form';
import { StartRows } from '@/feature/schedule/appointments/screens/editor/StartRows';
import { TypeRow } from '@/feature/schedule/appointments/screens/editor/TypeRow';
import type { AppointmentType, EventCategory } from '@/feature/schedule/appointments/types';
import { ListSection } from '@/ui/list/ListSection';
import { OptionRow } from '@/ui/list/OptionRow';
import { ChoiceRow } from '@/ui/pickers/ChoiceRow';

const { action, editor: texts } = strings.appointmentStrings;

/** The usual durations, in minutes: every quarter of an hour up to four hours. */
const quarters = Array.from({ length: 16 }, (_, index) => (index + 1) * 15);
const getDurations = (duration: number) =>
  [...new Set([...quarters, duration])]
    .sort((one, other) => one - other)
    .map((value) => ({ value, label: texts.minutes(value) }));

/** The picker's value for "no location". */
const NOWHERE = 0;

const getActionText = (type?: AppointmentType) => {
  const { isVideoCall, isPhoneCall } = type?.actionInfo ?? {};
  const parts = [isPaidSession(type) && action.paid, isVideoCall && action.videoCall].filter(Boolean);
  return parts.join(', ') || (isPhoneCall ? action.phoneCall : '-');
};

type Props = {
  values: AppointmentForm;
  type?: AppointmentType;
  /** The types that a new appointment can have. */
  types?: AppointmentType[];
  eventCategory?: EventCategory;
  /** The name of the location. Used if the location isn't in the trainer's own list. */
  locationName?: string;
  /** Without this callback, the details are read-only. */
  onChange?: (changes: Partial<AppointmentForm>) => void;
};

/** The type, place and time of the appointment. */
export const Details = ({ values, type, types, eventCategory, locationName, onChange }: Props) => {
  const { locationID, startTime, duration } = values;
  const ownLocations = useAppSelector(User.getUserLocations) ?? [];
  const isElsewhere = locationID !== null && !ownLocations.some(({ id }) => id === locationID);
  const locations = [
    { value: NOWHERE, label: texts.noLocation },
    ...ownLocations
      .filter(({ id, isActive }) => isActive !== false || id === locationID)
      .map(({ id, name }) => ({ value: id, label: name })),
    ...(isElsewhere ? [{ value: locationID, label: locationName ?? '-' }] : []),
  ];
  return (
    <>
      <ListSection title={texts.details} />
      <View style={styles.block}>
        <TypeRow
          eventCategory={eventCategory}
          onChange={
            types && ((next) => onChange?.({ appointmentTypeID: next.appointmentTypeID, duration: durationOf(next) }))
          }
          type={type}
          types={types ?? []}
        />
        {!isRemote(type) && (
          <ChoiceRow
            choices={locations}
            onChange={onChange && ((id) => onChange({ locationID: id || null }))}
            title={texts.location}
            value={locationID ?? NOWHERE}
          />
        )}
        <StartRows onChange={onChange && ((start) => onChange({ startTime: start }))} start={startTime} />
        <ChoiceRow
          choices={getDurations(duration)}
          onChange={onChange && ((minutes) => onChange({ duration: minutes }))}
          title={texts.duration}
          value={duration}
        />
        <OptionRow title={action.title} value={getActionText(type)} />
      </View>
    </>
  );
};

const styles = StyleSheet.create({ block: { paddingHorizontal: 16 } });
