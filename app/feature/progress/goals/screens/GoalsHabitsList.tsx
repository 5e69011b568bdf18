import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openAddGoal } from '@/feature/progress/goals/actions';
import { CurrentList } from '@/feature/progress/goals/components/CurrentList';
import { PastPages } from '@/feature/progress/goals/components/PastPages';
import { getTimeFrame } from '@/feature/progress/goals/selectors';
import { HabitsList } from '@/feature/progress/habits/components/HabitsList';
import { PLAN_STATUS } from '@/feature/progress/habits/types';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PrimaryContainer } from '@/ui/buttons/PrimaryContainer';

/** The content of the goals and habits tab, for the time frame selected in its header. */
export const GoalsHabitsList = () => {
  const dispatch = useDispatch();
  const timeFrame = useAppSelector(getTimeFrame);
  if (timeFrame === PLAN_STATUS.PAST) {
    return (
      <View style={styles.screen}>
        <PastPages />
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      {timeFrame === PLAN_STATUS.CURRENT ? <CurrentList /> : <HabitsList status={timeFrame} />}
      <PrimaryContainer>
        <PrimaryButton onPress={() => dispatch(openAddGoal(timeFrame))} text={strings.goals.addTitle} />
      </PrimaryContainer>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
