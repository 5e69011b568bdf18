import { useEffect, useEffectEvent, useLayoutEffect, useMemo } from 'react';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getAppointmentTypeList, setAppointmentScreenEditMode } from '@/feature/schedule/appointments/actions';
import { getStartTime } from '@/feature/schedule/appointments/dates';
import {
  filterAppointmentType,
  getEventCategory,
  getInternalEventCategory,
} from '@/feature/schedule/appointments/rules';
import { AppointmentEditor, getEditorName } from '@/feature/schedule/appointments/screens/editor/AppointmentEditor';
import { AppointmentView } from '@/feature/schedule/appointments/screens/editor/AppointmentView';
import { beginForm, formOf } from '@/feature/schedule/appointments/screens/editor/form';
import {
  getAppointmentEditMode,
  getAppointmentType,
  getAppointmentTypeLoading,
} from '@/feature/schedule/appointments/selectors';
import { type Appointment, type AppointmentToOpen, EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { NoContent } from '@/ui/loading/NoContent';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';

type Picking = {
  /** True while the list to select clients is open. */
  isPickingClients: boolean;
  setPickingClients: (isPicking: boolean) => void;
};
type Props = Picking &
  Omit<AppointmentToOpen, 'id'> & {
    /** Missing for a new appointment. */
    appointment?: Appointment;
  };

const { appointmentStrings, appt } = strings;

/** The form for a new appointment. It starts with the first type, so it has to wait for the types. */
const NewAppointment = ({
  date,
  senderID,
  eventCategory = EVENT_CATEGORY.APPOINTMENT,
  ...picking
}: Omit<Props, 'appointment'>) => {
  const dispatch = useDispatch();
  const known = useAppSelector(getAppointmentType);
  const isLoading = useAppSelector(getAppointmentTypeLoading);
  const error = useAppSelector(({ appointments }) => appointments.appointmentTypeReducer.error);
  const explainAbsence = useAppSelector(User.hasPrivilegeAdmin) ? appt.errorNoTypesOwner : appt.errorNoTypesTrainer;
  const isVideoCallEnabled = useAppSelector(Group.isVideoCoachingEnabled);
  const open = (useAppSelector(User.getUserLocations) ?? []).filter(({ isActive }) => isActive !== false);
  const home = useAppSelector(User.getLocationFromProfile);
  const location = open.find(({ id }) => id === home) ?? open[0];
  const sessionClient = useAppSelector((state) => (User.isClientSession(state) ? User.id(state) : undefined));
  const startTime = getStartTime(date);
  const types = useMemo(
    () => filterAppointmentType(known, isVideoCallEnabled, eventCategory).toReversed(),
    [known, isVideoCallEnabled, eventCategory],
  );
  const title = appointmentStrings.editor.newTitle[getInternalEventCategory(eventCategory)];

  const load = () => dispatch(getAppointmentTypeList(0, undefined, { ignoreDeleted: true, eventCategory }));
  // Load the appointment types if they are missing, because after a restart the app can reopen this screen without them.
  const loadIfAbsent = useEffectEvent(() => {
    if (!types.length && !isLoading) load();
  });
  useLayoutEffect(() => loadIfAbsent(), []);

  return (
    <AppointmentEditor
      {...picking}
      category={eventCategory}
      record={beginForm({ type: types[0], startTime, locationID: location?.id, clientID: senderID ?? sessionClient })}
      title={title}
      types={types}
    >
      {!types.length && (
        <NoContent
          empty={<TextNullScreen text={explainAbsence(eventCategory)} title={appt.errorNoTypesTitle(eventCategory)} />}
          onRetry={load}
          status={isLoading ? Status.Loading : error ? Status.Error : Status.Success}
        />
      )}
    </AppointmentEditor>
  );
};

const StoredAppointment = ({ appointment, ...picking }: Picking & { appointment: Appointment }) => {
  const dispatch = useDispatch();
  const isEditing = useAppSelector(getAppointmentEditMode(appointment.id));
  const category = getEventCategory(appointment);
  // True if the app was killed while the trainer was editing.
  const isUnfinished = useAppSelector((state) =>
    Boolean(workflowStateSelectors.state(state, `${getEditorName(category)}_${appointment.id}`)),
  );
  const resume = useEffectEvent(() => {
    if (isUnfinished) dispatch(setAppointmentScreenEditMode(appointment.id, true));
  });
  // End the edit mode when the screen closes. Otherwise the appointment would open as a form the next time.
  const end = useEffectEvent(() => dispatch(setAppointmentScreenEditMode(appointment.id, false)));
  useEffect(() => {
    resume();
    return () => {
      end();
    };
  }, []);

  if (!isEditing) return <AppointmentView appointment={appointment} />;
  return (
    <AppointmentEditor
      {...picking}
      appointment={appointment}
      category={category}
      record={formOf(appointment)}
      title={appointmentStrings.editor.title[category]}
      types={[]}
    />
  );
};

/** An appointment for its trainer, or the form for a new appointment. */
export const AppointmentScreen = ({ appointment, isPickingClients, setPickingClients, ...rest }: Props) => {
  const picking = { isPickingClients, setPickingClients };
  return appointment ? (
    <StoredAppointment {...picking} appointment={appointment} key={appointment.id} />
  ) : (
    <NewAppointment {...rest} {...picking} />
  );
};
