import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { getUserLocations } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { setAppointmentScreenEditMode } from '@/feature/schedule/appointments/actions';
import { isAvailable } from '@/feature/schedule/appointments/availability';
import { ClientPicker } from '@/feature/schedule/appointments/components/attendees/ClientPicker';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { getPlaces } from '@/feature/schedule/appointments/rules';
import { Clients } from '@/feature/schedule/appointments/screens/editor/Clients';
import { Details } from '@/feature/schedule/appointments/screens/editor/Details';
import { FreeTimes } from '@/feature/schedule/appointments/screens/editor/FreeTimes';
import {
  type AppointmentForm,
  beginRepeat,
  isRemote,
  moveRepeat,
} from '@/feature/schedule/appointments/screens/editor/form';
import { useFreeTimes } from '@/feature/schedule/appointments/screens/editor/useFreeTimes';
import { useSave } from '@/feature/schedule/appointments/screens/editor/useSave';
import {
  type Appointment,
  type AppointmentType,
  EVENT_CATEGORY,
  type EventCategory,
} from '@/feature/schedule/appointments/types';
import { alert } from '@/platform/alert/alert';
import { Hideable } from '@/platform/hideable/Hideable';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { DatePickerRepeat } from '@/ui/pickers/repeat/DatePickerRepeat';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const texts = strings.appointmentStrings.editor;
const { description, descriptionPlaceholder } = strings.appointmentTexts.appointment;

/** Returns the texts for the notes field. Attendees of a class see the notes as its description. */
export const getNotesTexts = (category: EventCategory) =>
  category === EVENT_CATEGORY.CLASS
    ? { title: description, placeholder: descriptionPlaceholder }
    : { title: texts.notes, placeholder: texts.notesPlaceholder };

export const getEditorName = (category: EventCategory) => `appointment_${category}`;

type Props = {
  title: ReactNode;
  category: EventCategory;
  /** Missing for a new appointment. */
  appointment?: Appointment;
  /** The initial values of the form. */
  record: AppointmentForm;
  /** The types that a new appointment can have. */
  types: AppointmentType[];
  isPickingClients: boolean;
  setPickingClients: (isPicking: boolean) => void;
  /**
   * Shown instead of the form while there are no appointment types to choose from. Values that the trainer entered before the
   * app was killed are kept until the trainer discards them.
   */
  children?: ReactNode;
};

/** The form to create or change an appointment. */
export const AppointmentEditor = ({
  title,
  category,
  appointment,
  record,
  types,
  isPickingClients,
  setPickingClients,
  children,
}: Props) => {
  const dispatch = useDispatch();
  const ownID = useAppSelector((state) => User.id(state, true));
  const { values, change, isChanged, isSaving, save, leave } = useEditor({
    name: getEditorName(category),
    id: appointment?.id,
    record,
    keys: { clients: 'userID' },
    onSave: (edit) => {
      // Check the number of clients again. The trainer may have selected them for a type with more places, or other clients may
      // have joined since.
      if (edit.values.clients.length > Math.max(limit, record.clients.length))
        alert.show({ title: texts.tooManyClients, message: texts.fullText(limit) });
      else send(edit, isBusy);
    },
    onLeave: appointment && (() => dispatch(setAppointmentScreenEditMode(appointment.id, false))),
    ask: (onLeave) => showDiscardAlert(onLeave, strings.appt.discardText),
  });
  const { appointmentTypeID, startTime, repeat } = values;
  const type = appointment?.appointmentType ?? types.find((one) => one.appointmentTypeID === appointmentTypeID);
  const send = useSave(appointment, type);

  const hasLocations = Boolean(useAppSelector(User.getUserLocations)?.length);
  useEffect(() => {
    if (!hasLocations) dispatch(getUserLocations());
  }, [dispatch, hasLocations]);

  const times = useFreeTimes({
    trainerID: appointment?.userID ?? ownID,
    appointmentTypeID: type?.appointmentTypeID,
    locationID: isRemote(type) ? null : (values.locationID ?? undefined),
    startTime,
  });
  // True if the trainer's personal calendar has an event at the selected time. The previous time of the appointment doesn't
  // count, because the trainer has already confirmed it.
  const isBusy =
    (!appointment || startTime !== record.startTime) &&
    times.some((slot) => !isAvailable(slot) && formatDateToLocal(slot.timeslot) === startTime);

  const notesTexts = getNotesTexts(category);
  const limit = getPlaces(type);
  if (children) {
    return (
      <View style={styles.screen}>
        <Header headerLeft={<CloseButton onPress={leave} />} headerTitle={title} />
        {children}
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      <Hideable isHidden={isPickingClients} style={styles.screen}>
        <Header
          {...buildHeaderProps({
            headerLeft: <NavbarText onPress={leave} testID={TEST_ID.NAV_BAR.CANCEL} text={strings.navbar.cancel} />,
            headerRight: (
              <PrimaryText
                disabled={isSaving || (appointment && !isChanged)}
                onPress={save}
                testID={TEST_ID.NAV_BAR.SAVE}
                text={strings.navbar.save}
              />
            ),
            headerTitle: title,
          })}
        />
        <Card>
          <KeyboardAvoidingContainer>
            <HideTalkingHead />
            <ScrollView contentContainerStyle={styles.content}>
              <Details
                eventCategory={category}
                locationName={appointment?.locationName}
                onChange={(changes) => {
                  const { startTime: start } = changes;
                  change(start ? { ...changes, repeat: moveRepeat(repeat, startTime, start) } : changes);
                }}
                type={type}
                types={appointment ? undefined : types}
                values={values}
              />
              <FreeTimes chosen={startTime} onChange={(start) => change({ startTime: start })} times={times} />
              {!appointment && (
                <View style={styles.repeat}>
                  <DatePickerRepeat
                    repeatOptions={repeat}
                    saveRepeatOptions={(next) =>
                      change({ repeat: next.repeat === repeat.repeat ? next : beginRepeat(next, startTime) })
                    }
                  />
                </View>
              )}
              <Clients appointment={appointment} choose={() => setPickingClients(true)} clients={values.clients} />
              <ListSection title={notesTexts.title} />
              <StyledTextInput
                accessibilityLabel={notesTexts.title}
                multiline
                onChangeText={(notes) => change({ notes })}
                placeholder={notesTexts.placeholder}
                style={styles.notes}
                value={values.notes}
              />
            </ScrollView>
          </KeyboardAvoidingContainer>
          <FullScreenLoader inProgress={isSaving} />
        </Card>
      </Hideable>
      {isPickingClients && (
        <ClientPicker
          attendents={appointment?.attendents}
          clients={values.clients}
          limit={limit}
          onChange={(clients) => change({ clients })}
          onClose={() => setPickingClients(false)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 96 },
  repeat: { paddingHorizontal: 6 },
  notes: { minHeight: 96, padding: 16, fontSize: 16, textAlignVertical: 'top', color: colorTable.colors.dark },
});
