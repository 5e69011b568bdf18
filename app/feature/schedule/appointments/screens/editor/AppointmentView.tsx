import { Portal } from '@gorhom/portal';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setAppointmentScreenEditMode } from '@/feature/schedule/appointments/actions';
import { AttendanceButton } from '@/feature/schedule/appointments/components/attendees/AttendanceButton';
import { AttendanceTabs } from '@/feature/schedule/appointments/components/attendees/AttendanceTabs';
import { ClientsList } from '@/feature/schedule/appointments/components/attendees/ClientsList';
import { JoinButton } from '@/feature/schedule/appointments/components/attendees/JoinButton';
import { useAttendance } from '@/feature/schedule/appointments/components/attendees/useAttendance';
import { ClassDescription } from '@/feature/schedule/appointments/components/details/ClassDescription';
import { TrainerInfo } from '@/feature/schedule/appointments/components/details/TrainerInfo';
import { getEventCategory, isVideoCall } from '@/feature/schedule/appointments/rules';
import { getNotesTexts } from '@/feature/schedule/appointments/screens/editor/AppointmentEditor';
import { CallButton } from '@/feature/schedule/appointments/screens/editor/CallButton';
import { cancelAppointment } from '@/feature/schedule/appointments/screens/editor/cancelMenu';
import { Details } from '@/feature/schedule/appointments/screens/editor/Details';
import { formOf } from '@/feature/schedule/appointments/screens/editor/form';
import { isAppointmentLoading, showQMTrainerEditHeader } from '@/feature/schedule/appointments/selectors';
import { type Appointment, EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { CalendarItemType, DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { Card } from '@/ui/form/Card';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { appointmentStrings, moreMenu } = strings;

const cancelTexts = {
  [EVENT_CATEGORY.APPOINTMENT]: moreMenu.cancelAppointment,
  [EVENT_CATEGORY.CLASS]: moreMenu.cancelClass,
  [EVENT_CATEGORY.EXTERNAL_BOOKING]: moreMenu.cancelEvent,
};

/** Shows an appointment to its trainer, with the actions that are available. */
export const AppointmentView = ({ appointment }: { appointment: Appointment }) => {
  const { id, startDate, appointmentType, attendents = [], notes, locationName, organizer } = appointment;
  const category = getEventCategory(appointment);
  const date = getAPIFormattedDate(startDate);
  const dispatch = useDispatch();
  const showMenu = useActionSheet();
  const [isMoving, setMoving] = useState(false);
  const inProgress = useAppSelector(isAppointmentLoading(appointment.id));
  const isSwitchIntoSession = useAppSelector(User.isSwitchIntoSession);
  const canEdit = useAppSelector(showQMTrainerEditHeader(appointment));
  const attendance = useAttendance(appointment);
  const client = attendents.find(({ userID }) => userID !== undefined)?.userID;
  const isByPhone = appointment.actionInfo?.isPhoneCall || appointmentType?.actionInfo?.isPhoneCall;

  const openMenu = buildActionSheet(
    [
      { option: moreMenu.edit, action: () => dispatch(setAppointmentScreenEditMode(id, true)) },
      { option: moreMenu.move, action: () => setMoving(true) },
      {
        option: cancelTexts[category],
        destructive: true,
        action: () => cancelAppointment(appointment, { dispatch, showMenu, isSwitchIntoSession }),
      },
    ],
    showMenu,
  );
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <CloseButton />,
          headerRight: canEdit && <MoreButton disabled={inProgress} onPress={openMenu} />,
          headerTitle: appointmentStrings.editor.title[category],
        })}
      />
      <Card>
        <ScrollView contentContainerStyle={styles.content}>
          {isVideoCall(appointment) && <JoinButton appointment={appointment} isTrainer />}
          {isByPhone && client !== undefined && <CallButton userID={client} />}
          <Details
            eventCategory={category}
            locationName={locationName}
            type={appointmentType}
            values={formOf(appointment)}
          />
          {organizer && <TrainerInfo trainer={organizer} />}
          {category === EVENT_CATEGORY.CLASS ? (
            <>
              <ClassDescription description={notes} />
              <AttendanceTabs appointment={appointment} attendance={attendance} />
            </>
          ) : (
            <>
              {!!notes && (
                <>
                  <ListSection title={getNotesTexts(category).title} />
                  <AnimatedLabel style={styles.notes}>{notes}</AnimatedLabel>
                </>
              )}
              <ClientsList appointment={appointment} />
            </>
          )}
        </ScrollView>
        <Foot>
          <AttendanceButton attendance={attendance} />
        </Foot>
        <FullScreenLoader inProgress={inProgress} />
      </Card>
      <Portal>
        <CalendarPicker
          itemToMove={{ type: CalendarItemType.Appointment, id, date }}
          mode={DATE_PICKER_MODE.move}
          onRequestClose={() => setMoving(false)}
          visible={isMoving}
        />
      </Portal>
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { ...column, paddingBottom: 96 },
  notes: { padding: 16, fontSize: 16, lineHeight: 22, color: dark },
});
