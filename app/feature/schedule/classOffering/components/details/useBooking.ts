import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { isLoadingCredits } from '@/feature/purchases/sessionCredits/selectors';
import { selfBookClass } from '@/feature/schedule/classOffering/actions';
import { getClassStatus, getObstacle } from '@/feature/schedule/classOffering/rules';
import { getBookingWindow, getSelfBookStatus } from '@/feature/schedule/classOffering/selectors';
import { type ClassOffering, ClassOfferingStatuses } from '@/feature/schedule/classOffering/types';

const { selfBookError, selfCancelPolicy1, selfCancelPolicy2, selfCancelPolicy3, unableToBookForTrainer } =
  strings.classOfferingTexts;
const { videoCoachingErrorByClientDescription, videoCoachingErrorByClientTitle } = strings.appt;

/** Returns the text that says until how many hours before the class clients can cancel. */
const formatCancelPolicy = (hours?: number) =>
  typeof hours === 'number' ? `${selfCancelPolicy1}${selfCancelPolicy2(hours)}${selfCancelPolicy3}` : null;

/** Returns the function that books the class, whether it is disabled, and a message that explains this. */
export const useBooking = (offering: ClassOffering) => {
  const dispatch = useDispatch();
  const bookingWindow = useAppSelector(getBookingWindow);
  // Disable the button while the credits are loading, because clients should see their remaining credits before they book.
  const isCounting = useAppSelector(isLoadingCredits);
  const isTrainer = useAppSelector(User.isTrainer);
  const canJoinCalls = useAppSelector(Group.isVideoCoachingEnabled);
  const { appointmentID, appointmentType } = offering;
  const isBusy = useAppSelector(getSelfBookStatus(appointmentID)).status === Status.Loading;
  const status = getClassStatus(offering, bookingWindow);

  const getMessage = () => {
    if (isTrainer) return unableToBookForTrainer;
    if (status === ClassOfferingStatuses.IS_BOOKED) return selfBookError.booked;
    return getObstacle(offering, bookingWindow) ?? formatCancelPolicy(appointmentType.selfCancelHours);
  };
  const book = () => {
    if (appointmentType.isVirtual && !canJoinCalls) {
      dispatch(showInfo(videoCoachingErrorByClientTitle.class, videoCoachingErrorByClientDescription));
      return;
    }
    dispatch(selfBookClass(appointmentID));
  };
  return {
    book,
    isDisabled: isTrainer || isBusy || isCounting || status !== ClassOfferingStatuses.BOOK_AVAILABLE,
    message: getMessage(),
  };
};
