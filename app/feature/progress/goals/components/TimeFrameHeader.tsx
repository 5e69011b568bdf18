import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { changeGoalsHabitsMenu } from '@/feature/progress/goals/actions';
import { getTimeFrameDropdownList } from '@/feature/progress/goals/goalHelpers';
import { getTimeFrame } from '@/feature/progress/goals/selectors';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';

/** The title of the goals and habits tab. A press on it offers the time frames that the tab can show. */
export const TimeFrameHeader = () => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  return (
    <HeaderDropdownTitle
      alignCenter
      data={[{ data: getTimeFrameDropdownList(isTrainer) }]}
      onPress={({ type }) => dispatch(changeGoalsHabitsMenu(type))}
      title={strings.goals.titleHeader[useAppSelector(getTimeFrame)]}
    />
  );
};
