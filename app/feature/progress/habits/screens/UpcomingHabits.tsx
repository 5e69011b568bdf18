/*
 * Puts a title, a back button and a card around HabitsList, which is told by its `status` prop to
 * show the upcoming habits. Nothing is loaded or selected here, so changes to the content of the
 * list belong in HabitsList.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HabitsList } from '@/feature/progress/habits/components/HabitsList';
import { PLAN_STATUS } from '@/feature/progress/habits/types';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

/** The habits that begin in the future. */
export const UpcomingHabits = () => (
  <View style={styles.screen}>
    <Header {...buildHeaderProps({ headerTitle: strings.habit.list.upcoming, headerLeft: <BackButton /> })} />
    <Card>
      <HabitsList status={PLAN_STATUS.UPCOMING} />
    </Card>
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
