import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { fetchMorePlanWorkouts } from '@/common/programs/actions';
import { userProgramConfig } from '@/common/programs/programs';
import type { UserProgram } from '@/common/programs/types';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openOnDemandFilter } from '@/feature/training/programs/actions';
import { AddWorkoutLinks } from '@/feature/training/programs/components/AddWorkoutLinks';
import { FilterButton } from '@/feature/training/programs/components/FilterButton';
import { NoWorkouts } from '@/feature/training/programs/components/NoWorkouts';
import { PlanWorkoutTile } from '@/feature/training/programs/components/PlanWorkoutTile';
import { ProgramHeader } from '@/feature/training/programs/components/ProgramHeader';
import { useProgram } from '@/feature/training/programs/useProgram';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { PagedList } from '@/ui/list/PagedList';

type Props = { userProgram: UserProgram; userID: number };

/** An on-demand program. The client can do its workouts at any time. */
export const OnDemandTraining = ({ userProgram, userID }: Props) => {
  const dispatch = useDispatch();
  const { barColor } = useTheme().progressBar;
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const program = useProgram(userProgram, userID);
  const { content, filtersCount, isLoading, isTrainer, openWorkout, phase, phases, title, total, workouts } = program;

  const hasWorkouts = workouts.length > 0;
  const plans = phases.data;
  const { visible, editable } = userProgramConfig({ userProgram, plans, isTrainer, hasWorkouts });
  // Hide the section if it has no workouts. But keep it if filters are active, so that the user can remove them, or if
  // the request has failed, so that the user can try again.
  if (!visible && !filtersCount && content !== 'failed') return null;

  const planID = phase?.id;
  const loadMore = () => planID !== undefined && dispatch(fetchMorePlanWorkouts(planID));
  const drawEnd = () => {
    if (workouts.length >= total) return null;
    if (isLoading) return <ActivityIndicator color={barColor} style={styles.end} />;
    return <LinkButton linkButtonStyle={styles.end} onPress={loadMore} text={strings.buttons.showMore} />;
  };
  return (
    <View style={styles.section}>
      <ProgramHeader
        caption={strings.trainingPlanStrings.onDemandWorkout.toUpperCase()}
        isTrainer={isTrainer}
        program={userProgram}
        title={title}
      >
        {planID !== undefined && (
          <FilterButton
            count={filtersCount}
            onPress={() => dispatch(openOnDemandFilter(planID, Boolean(userProgram.userProgramID)))}
          />
        )}
      </ProgramHeader>
      {hasWorkouts ? (
        <PagedList
          contentContainerStyle={styles.tiles}
          data={workouts}
          horizontal
          keyExtractor={({ id }) => String(id)}
          ListFooterComponent={drawEnd()}
          onNextPage={loadMore}
          removeClippedSubviews={false}
          threshold={1}
          renderItem={({ item }) => (
            <PlanWorkoutTile
              isTrainer={isTrainer}
              mediaSexPreference={mediaSexPreference}
              onPress={openWorkout}
              workoutPlan={item}
            />
          )}
        />
      ) : (
        <NoWorkouts {...program} program={userProgram} />
      )}
      {editable && planID !== undefined && <AddWorkoutLinks planID={planID} />}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { paddingBottom: 16 },
  tiles: { gap: 12, paddingVertical: 8, paddingHorizontal: 16 },
  end: { width: 100, flexGrow: 1 },
});
