import { useStore } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { deleteDailyCustomForm } from '@/feature/people/customForm/actions';
import { CheckInPage } from '@/feature/people/customForm/components/CheckInPage';
import { CompletedHead } from '@/feature/people/customForm/components/CompletedHead';
import { FormFrame } from '@/feature/people/customForm/components/FormFrame';
import { OpenCheckInPage } from '@/feature/people/customForm/components/OpenCheckInPage';
import { ScheduledCustomFormScreen } from '@/feature/people/customForm/components/ScheduledCustomFormScreen';
import { getDailyCustomForm } from '@/feature/people/customForm/selectors';
import { CustomFormSources, type DailyCustomForm } from '@/feature/people/customForm/types';
import { useDailyCustomForm } from '@/feature/people/customForm/useDailyCustomForm';
import { removeCalendarItem } from '@/feature/schedule/calendar/actions';
import { seenOf } from '@/feature/schedule/calendar/seenOf';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { CloseButton } from '@/ui/navbar/BackButton';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

/** A check-in form of the client's calendar: a future one, one to fill in, or one with answers. */
export const DailyCustomFormScreen = ({ route: { params } }: ScreenProps<'DailyCustomForm'>) => {
  const { id, date, title, from = CustomFormSources.ClientCalendar } = params;
  const { dispatch, getState } = useStore<RootState>();
  const item = useDailyCustomForm(params);
  const isTrainer = useAppSelector(User.isTrainer);
  // Trainers can read a client's answers, but can't fill in the form.
  const isOpen = useAppSelector((state) => User.isClient(state) && date <= getToday(state));

  const remove = () => {
    // The order matters: read the form while the calendar still has its row. Then remove the row before the deletion
    // starts, because without a connection the deletion puts the row back.
    const state = getState();
    const seen = seenOf(state, { id, type: CalendarItemType.CustomForm }, getDailyCustomForm(id)(state));
    dispatch(removeCalendarItem(id, CalendarItemType.CustomForm));
    dispatch(deleteDailyCustomForm(id, date, from, seen));
    dispatch(navigateBack());
  };
  const openMenu = buildActionSheet(
    [
      {
        option: strings.customFormStrings.dailyCustomFormPage.delete,
        action: () => showDeleteAlert(remove),
        destructive: true,
      },
      { option: strings.moreMenu.cancel },
    ],
    useActionSheet(),
  );
  const draw = (form: DailyCustomForm) => {
    if (form.status === 'tracked') {
      return (
        <CheckInPage form={form}>
          <CompletedHead />
        </CheckInPage>
      );
    }
    return isOpen ? <OpenCheckInPage date={date} form={form} id={id} /> : <ScheduledCustomFormScreen />;
  };
  return (
    <FormFrame
      header={{
        headerTitle: title,
        headerLeft: <CloseButton onPress={item.leave} />,
        headerRight: isTrainer && item.form && <MoreButton onPress={openMenu} />,
      }}
      item={item}
    >
      {draw}
    </FormFrame>
  );
};
