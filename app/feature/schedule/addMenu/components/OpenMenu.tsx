import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { enumerateDaysBetweenDates } from '@/common/dates/timeHelpers';
import { getSelectedPhase } from '@/common/programs/selectors';
import type { TrainingPlanPhase } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { menuClose, submenuClose } from '@/feature/schedule/addMenu/actions';
import { AppointmentAddMenu } from '@/feature/schedule/addMenu/components/itemMenu/AppointmentAddMenu';
import { AttachmentAddMenu } from '@/feature/schedule/addMenu/components/itemMenu/AttachmentAddMenu';
import { ClientListAddMenu } from '@/feature/schedule/addMenu/components/itemMenu/ClientListAddMenu';
import {
  useShowForAppointments,
  useShowForAttachment,
  useShowForClientList,
} from '@/feature/schedule/addMenu/components/itemMenu/useShowFor';
import { AddMenu } from '@/feature/schedule/addMenu/components/mainMenu/AddMenu';
import { getFreeDays, shownPage } from '@/feature/schedule/addMenu/selectors';
import { menuDates } from '@/feature/schedule/addMenu/sliceActions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { DatePickerContext, defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

const getDays = ({ startDate, endDate }: Partial<TrainingPlanPhase> = {}) =>
  startDate && endDate ? enumerateDaysBetweenDates(startDate, endDate) : [];

/** The open add menu, which depends on the current screen, and its date picker. */
export const OpenMenu = () => {
  const dispatch = useDispatch();
  const page = useAppSelector(shownPage);
  const dates = useAppSelector(({ menu }) => menu.dates);
  const [isDatePickerOpen, setDatePickerOpen] = useState(false);
  const [options, saveRepeatOptions] = useState(defaultDatePicker.options);
  const freeDays = useAppSelector(getFreeDays);
  const phase = useAppSelector((state) => getSelectedPhase(state, User.id(state)));
  const isMainPage = page?.type === MENU_TYPE.ADD_MENU;
  const isClientList = useShowForClientList() && isMainPage;
  const isAppointments = useShowForAppointments() && isMainPage;
  const isAttachments = useShowForAttachment() && isMainPage;

  const closeMenu = () => dispatch(menuClose());
  /** True if another screen opened this page directly. Going back then closes the menu. */
  const isForced = page && 'forceClose' in page.data && page.data.forceClose === true;
  const goBack = () => {
    dispatch(isForced ? menuClose() : submenuClose());
    return true;
  };
  // Removes duplicates, because in a short month two repeats can fall on the same date.
  const pickDates = (days: string[]) => dispatch(menuDates([...new Set(days)].sort()));

  const drawMenu = () => {
    if (isClientList) return <ClientListAddMenu closeMenu={closeMenu} />;
    if (isAppointments) return <AppointmentAddMenu closeMenu={closeMenu} />;
    if (isAttachments) return <AttachmentAddMenu closeMenu={closeMenu} />;
    return (
      <AddMenu goBack={goBack} isDatePickerOpen={isDatePickerOpen} openDatePicker={() => setDatePickerOpen(true)} />
    );
  };
  const picker = {
    visible: isDatePickerOpen,
    onRequestClose: () => setDatePickerOpen(false),
    dates,
    onDatesPicked: pickDates,
  };
  return (
    <DatePickerContext value={{ options, saveRepeatOptions }}>
      <BackHardwareHandler onBack={goBack} onCalledAway={closeMenu} />
      <Hideable isHidden={isDatePickerOpen} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
        {drawMenu()}
      </Hideable>
      {page?.data.datePickerMode === DATE_PICKER_MODE.select ? (
        <CalendarPicker {...picker} markedDates={freeDays} mode={DATE_PICKER_MODE.select} />
      ) : (
        <CalendarPicker {...picker} enableRepeat mode={DATE_PICKER_MODE.pick} selectableDates={getDays(phase)} />
      )}
    </DatePickerContext>
  );
};
