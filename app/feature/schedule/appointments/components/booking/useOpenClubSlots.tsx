import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { XolDaysLeftModal } from '@/feature/schedule/appointments/components/upcoming/XolDaysLeftModal';
import type { AssociatedAppointment } from '@/feature/schedule/appointments/types';

/**
 * Returns a function that opens the free times of a club's appointment type. Shows guests a notice if only members can book the
 * type.
 */
export const useOpenClubSlots = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isGuest = useAppSelector(User.isProspectUser);
  const [isNoticeOpen, setNoticeOpen] = useState(false);
  const close = () => setNoticeOpen(false);
  const join = () => {
    close();
    const { ShowMembershipPlanScreenReimagine, ShowMembershipPlansScreen } = RouteNames;
    dispatch(navigateTo(allowTotalRedesign ? ShowMembershipPlanScreenReimagine : ShowMembershipPlansScreen));
  };
  return {
    openSlots: ({ externalAppointmentTypeID, eventLevelID, isFree }: AssociatedAppointment) => {
      if (isGuest && !isFree) {
        setNoticeOpen(true);
        return;
      }
      const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
      const wanted = { externalAppointmentTypeID, eventLevelID, transition };
      dispatch(navigateTo(RouteNames.SelectSlotScreen, wanted, `slots/${externalAppointmentTypeID}/${eventLevelID}`));
    },
    notice: <XolDaysLeftModal handleJoinNow={join} isVisible={isNoticeOpen} onClose={close} />,
  };
};
