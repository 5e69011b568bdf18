import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { shareMessengerAppointment } from '@/feature/community/messenger/actions/sending';
import { getAvailabilityAppointmentTypeList } from '@/feature/schedule/appointments/actions';
import {
  getSelfBookableAppointmentTypes,
  isPaidSession,
  isVirtualAppointment,
} from '@/feature/schedule/appointments/rules';
import { ShareForm } from '@/feature/schedule/appointments/screens/share/ShareForm';

/** Shares an appointment type, so that clients can book it with the sender. */
export const AppointmentShare = ({ route: { params } }: ScreenProps<'AppointmentShare'>) => {
  const dispatch = useDispatch();
  const ownID = useAppSelector((state) => User.id(state, true));
  const isVideoCoachingEnabled = useAppSelector(Group.isVideoCoachingEnabled);
  const known = useAppSelector(({ appointments }) => appointments.appointmentTypeReducer);
  const load = () => dispatch(getAvailabilityAppointmentTypeList(ownID));
  const loadOnOpen = useEffectEvent(load);
  useEffect(() => {
    loadOnOpen();
  }, []);

  const types = getSelfBookableAppointmentTypes(known.appointmentType, isVideoCoachingEnabled).map((type) => {
    const { appointmentTypeID, name, duration, isActive } = type;
    const isVirtual = isVirtualAppointment(type);
    return {
      key: String(appointmentTypeID),
      label: name,
      isPaid: isPaidSession(type),
      isVirtual,
      value: { appointmentTypeID: Number(appointmentTypeID), detail: { name, duration, isVirtual, isActive } },
    };
  });
  return (
    <ShareForm
      {...params}
      hasFailed={known.error !== undefined}
      isLoading={known.isLoadingAppointmentType}
      load={load}
      onSend={(info, text) => dispatch(shareMessengerAppointment(params.threadID, info, text))}
      title={strings.appointmentStrings.share.title}
      types={types}
    />
  );
};
