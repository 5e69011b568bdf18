/*
 * Loads the free start times of one day, lets the member pick one and carries out the booking. The
 * times come from the appointments reducer, while the pick is local state and counts only as long
 * as it is among the loaded times. Confirming stores a summary first and then takes one of three
 * ways: moving an existing appointment, booking directly, or selling the offer in the shop.
 */
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { DisplayTimeFormat, dateFormatRedesign, getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { useIsFocused } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenParams } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import {
  bookedAppointmentData,
  xolGetAppointmentAvailableTime,
  xolSelfBookAppointment,
  xolSelfRescheduleAppointment,
} from '@/feature/schedule/appointments/actions';
import { AppointmentSelfBookConfirmButton } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookConfirmButton';
import { AppointmentSelfBookTimeInput } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookTimeInput';
import { sellInShop, useHasToBePaid } from '@/feature/schedule/appointments/components/booking/sellInShop';
import { TermsAndConditions } from '@/feature/schedule/appointments/components/booking/TermsAndConditions';
import { useLoadedTimes } from '@/feature/schedule/appointments/components/booking/useFreeTimes';
import type { WantedOfClub } from '@/feature/schedule/appointments/screens/clubBooking/useWantedOfClub';
import { AvailabilityStatus, type ClubTrainer } from '@/feature/schedule/appointments/types';

type Props = {
  slots: ScreenParams['SelectSlotScreen'];
  wanted: WantedOfClub;
  /** Missing if the club offers the type without a trainer. */
  trainer?: ClubTrainer;
  /** In the format "YYYY-MM-DD". */
  date: string;
};

/** Builds the content of the pop-up that confirms the booking. */
const summarize = ({ name, duration, locationName }: WantedOfClub, time: string) => {
  // The time is read as UTC and shown in the device's zone. A start of 08:00 with a duration of 45
  // reads as 10:00 to 10:45 at UTC+2. The date is taken from the local start too, so it can differ
  // from the UTC day around midnight.
  const start = dayjs.utc(time).local();
  const end = start.add(duration, 'minute');
  return {
    name,
    startTime: getFormatTimeOnly(start, false, DisplayTimeFormat),
    endTime: getFormatTimeOnly(end, false, DisplayTimeFormat),
    bookedDate: start.format(dateFormatRedesign),
    duration: `${duration} Minutes`,
    location: locationName,
  };
};

/** The free times of one day. Give the component a `key` of the day and the trainer, so that a change clears the selection. */
export const Availability = ({ slots, wanted, trainer, date }: Props) => {
  // An appointment id to edit turns the whole flow from booking into rescheduling.
  const { externalAppointmentTypeID, eventLevelID: levelID, editAppointmentID } = slots;
  const { externalApplicationID, offer, cancelPolicy } = wanted;
  // Undefined without a trainer. The requests then carry no trainer id.
  const externalTrainerID = trainer?.externalTrainerID;
  const dispatch = useDispatch();
  const clientID = useAppSelector(User.id);
  const hasToBePaid = useHasToBePaid();
  // The duration that arrives with the times is a fallback for the summary, used when the wanted
  // type has none.
  const { startTimes, duration, isLoading, errorCode } = useAppSelector(
    ({ appointments }) => appointments.appointmentAvailabilityReducer,
  );
  // Handed to the loading hook and also used for retrying. It closes over the trainer and the date
  // of the current render.
  const load = () => {
    const request = {
      appointmentTypeExternalID: externalAppointmentTypeID,
      levelID,
      externalApplicationID,
      userID: clientID,
      trainerExternalID: externalTrainerID,
    };
    dispatch(xolGetAppointmentAvailableTime(request, date));
  };
  // Its result is shown as loading in the time input, in addition to the reducer's own flag.
  const isTaken = useLoadedTimes(load, errorCode, useIsFocused());
  // The raw pick is not cleared by a reload, so a time that vanishes and later returns is selected
  // again. Code below must use the checked `time` instead.
  const [chosen, setChosen] = useState<string>();
  // After a reload, the selected time may no longer be free.
  const time = startTimes.find((one) => one === chosen);

  const confirm = () => {
    // Needed because the pick can disappear from the loaded times. It also narrows the type to a
    // string for the requests below.
    if (!time) return;
    // Dispatched ahead of the branches, so the summary is stored in each case. The `||` also
    // replaces a duration of 0: a wanted 0 with a loaded 60 gives 60 minutes.
    dispatch(bookedAppointmentData(summarize({ ...wanted, duration: wanted.duration || duration }, time)));
    // Must come before the payment check, because the return keeps a moved appointment from being
    // booked or sold again. Only the existing id, the new time and the client are sent, without
    // type, level or trainer.
    if (editAppointmentID) {
      dispatch(xolSelfRescheduleAppointment(externalApplicationID, editAppointmentID, time, clientID));
      return;
    }
    const request = {
      externalApplicationID,
      externalTrainerID,
      clientID,
      externalAppointmentTypeID,
      appointmentTime: time,
      levelID,
    };
    // Without an offer, or with one that needs no payment, the booking is sent at once.
    if (!offer || !hasToBePaid(offer)) {
      dispatch(xolSelfBookAppointment(request));
      return;
    }
    // The request goes into the sale instead of being booked here. The actions are dispatched in
    // their given order, before the shop screen opens.
    for (const action of sellInShop(request, offer.name)) dispatch(action);
    dispatch(navigateTo(RouteNames.ShopServicesScreenReimagine));
  };
  // Any defined error code counts as a failure, even 0, so failed and having free dates are exact
  // opposites here. Each loaded time is marked as available, since the reducer supplies only start
  // times without a status. The confirm button stays disabled during loading, even if a time is
  // still selected.
  return (
    <>
      <AppointmentSelfBookTimeInput
        hasFailed={errorCode !== undefined}
        hasFreeDates={errorCode === undefined}
        isLoading={isLoading || isTaken}
        onRetry={load}
        onTimeSelect={setChosen}
        time={time}
        timeslots={startTimes.map((timeslot) => ({ timeslot, availabilityStatus: AvailabilityStatus.available }))}
      />
      <AppointmentSelfBookConfirmButton
        cancelPolicy={cancelPolicy}
        disabled={!time || isLoading}
        hasFreeTimes={startTimes.length > 0}
        isRescheduling={editAppointmentID !== undefined}
        onPress={confirm}
      >
        {offer?.termsAndConditions && <TermsAndConditions isBelowButton terms={offer.termsAndConditions} />}
      </AppointmentSelfBookConfirmButton>
    </>
  );
};
