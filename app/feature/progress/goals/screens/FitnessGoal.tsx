import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { units } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HeadedGoalTile } from '@/feature/progress/goals/components/tile/GoalTile';
import { getTileData } from '@/feature/progress/goals/goalHelpers';
import { getGoalsFromState } from '@/feature/progress/goals/selectors';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

/**
 * Shows a goal whose progress is tracked elsewhere, such as a fitness goal that a trainer has set on the web. It can't be
 * edited here.
 */
export const FitnessGoal = ({ route: { params } }: ScreenProps<'FitnessGoal'>) => {
  const userID = useAppSelector(User.getClientContext);
  const { unitWeight } = useAppSelector(units);
  const goal = useAppSelector((state) =>
    [false, true].flatMap((achieved) => getGoalsFromState(state, userID, achieved)).find(({ id }) => id === params.id),
  );
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle: strings.goals.fitness.title, headerLeft: <BackButton /> })} />
      <Card>
        {goal ? (
          <ScrollView contentContainerStyle={styles.content}>
            <HeadedGoalTile disabled goal={getTileData([goal], unitWeight)[0]} />
          </ScrollView>
        ) : (
          <NullScreen type={NullScreen.Type.DeletedEntry} />
        )}
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, padding: 16 },
});
