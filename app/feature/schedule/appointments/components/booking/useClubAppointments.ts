import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { fetchAssociatedAppointments } from '@/feature/schedule/appointments/actions';
import { fetchConnectedLocations } from '@/feature/schedule/classes/actions';
import { FindAClass, getExternalApplicationID } from '@/feature/schedule/classes/selectors';
import { ClassLoad } from '@/feature/schedule/classes/types';

/** The appointments that the member can book at the selected club. They are loaded again for each club and member. */
export const useClubAppointments = () => {
  const dispatch = useDispatch();
  const externalApplicationID = useAppSelector(getExternalApplicationID);
  const userID = useAppSelector(User.id);
  const isLoadingClubs = useAppSelector((state) => FindAClass.inProgress(state, ClassLoad.clubs));
  const { appointments, isLoadingAssociatedAppointments, errorCode } = useAppSelector(
    (state) => state.appointments.associatedAppointmentReducer,
  );
  const load = () => {
    if (externalApplicationID) dispatch(fetchAssociatedAppointments(externalApplicationID, userID));
    else dispatch(inPlace(fetchConnectedLocations()));
  };
  const loadFor = useEffectEvent((_club: string | undefined, _userID: number) => load());
  useEffect(() => loadFor(externalApplicationID, userID), [externalApplicationID, userID]);

  return {
    appointments,
    externalApplicationID,
    isLoading: isLoadingClubs || isLoadingAssociatedAppointments,
    hasFailed: !externalApplicationID || errorCode !== undefined,
    load,
  };
};
