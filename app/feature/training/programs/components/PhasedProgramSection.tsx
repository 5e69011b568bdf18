import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { fetchMorePlanWorkouts } from '@/common/programs/actions';
import { userProgramConfig } from '@/common/programs/programs';
import type { UserProgram } from '@/common/programs/types';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AddWorkoutLinks } from '@/feature/training/programs/components/AddWorkoutLinks';
import { ExpiredBanner } from '@/feature/training/programs/components/ExpiredBanner';
import { NoWorkouts } from '@/feature/training/programs/components/NoWorkouts';
import { PhaseSummary } from '@/feature/training/programs/components/PhaseSummary';
import { PlanWorkoutRow } from '@/feature/training/programs/components/PlanWorkoutRow';
import { ProgramHeader } from '@/feature/training/programs/components/ProgramHeader';
import { ShowMoreButton } from '@/feature/training/programs/components/ShowMoreButton';
import { openPhase } from '@/feature/training/programs/library/actions';
import { convertPlanForRendering, isLastPhaseExpired } from '@/feature/training/programs/phaseRendering';
import { useProgram } from '@/feature/training/programs/useProgram';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListDivider } from '@/ui/list/ListDivider';

/** How many workouts a collapsed list shows. */
const FOLDED_COUNT = 3;

type Props = { userProgram: UserProgram; userID: number };

/** A program with phases. Shows the selected phase and its workouts. */
export const PhasedProgramSection = ({ userProgram, userID }: Props) => {
  const dispatch = useDispatch();
  const { barColor } = useTheme().progressBar;
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const program = useProgram(userProgram, userID);
  const { content, isLoading, isTrainer, openWorkout, phase, phases, title, total, workouts } = program;
  const [isExpanded, setExpanded] = useState(false);

  const hasWorkouts = workouts.length > 0;
  const plans = phases.data;
  const { visible, editable, viewAllPhases } = userProgramConfig({ userProgram, plans, isTrainer, hasWorkouts });
  // Keep the section visible if its workouts couldn't be loaded, because the program still exists.
  if (!visible && content !== 'failed') return null;

  const renderAblePlan = convertPlanForRendering(phase);
  const shown = isExpanded ? workouts : workouts.slice(0, FOLDED_COUNT);
  const isMoreWorkouts = shown.length < total;
  const showMore = () => {
    if (isExpanded && phase) dispatch(fetchMorePlanWorkouts(phase.id));
    setExpanded(true);
  };
  const openPhases = () => dispatch(openPhase(userProgram));
  return (
    <View style={styles.section}>
      <ProgramHeader
        caption={renderAblePlan?.headerText ?? strings.trainingPlanStrings.headerTitle}
        isTrainer={isTrainer}
        program={userProgram}
        title={title}
      >
        {viewAllPhases && phase && <LinkButton onPress={openPhases} text={strings.plansPage.showAll} />}
      </ProgramHeader>
      {editable && isLastPhaseExpired(phases) && <ExpiredBanner onPress={openPhases} />}
      {renderAblePlan && <PhaseSummary phase={renderAblePlan} />}
      {shown.map((workout) => (
        <View key={workout.id}>
          <PlanWorkoutRow
            isTrainer={isTrainer}
            mediaSexPreference={mediaSexPreference}
            onPress={openWorkout}
            workoutPlan={workout}
          />
          <ListDivider offset={16} />
        </View>
      ))}
      {total > FOLDED_COUNT &&
        (isExpanded && isLoading ? (
          <ActivityIndicator color={barColor} style={styles.progress} />
        ) : (
          <ShowMoreButton
            isShowLess={!isMoreWorkouts}
            onPress={isMoreWorkouts ? showMore : () => setExpanded(false)}
            text={isMoreWorkouts ? strings.buttons.showMore : strings.buttons.showLess}
          />
        ))}
      {editable && phase && <AddWorkoutLinks planID={phase.id} />}
      {!hasWorkouts && <NoWorkouts {...program} program={userProgram} />}
    </View>
  );
};

const styles = StyleSheet.create({ section: { paddingBottom: 8 }, progress: { height: 48 } });
