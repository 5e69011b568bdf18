import { Fragment, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { circuit, superSetTitle } from '@/common/workouts/groups';
import type { SupersetGroup } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ExerciseCell } from '@/feature/training/workoutDef/components/ExerciseCell';
import { ExerciseItem } from '@/feature/training/workoutDef/components/ExerciseItem';
import { SuperSetContext, WorkoutPreviewContext } from '@/feature/training/workoutDef/components/previewContext';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import Label from '@/ui/text/AnimatedLabel';
import { H6 } from '@/ui/text/Typography';

const { repeatRound, repeatSet } = strings.workoutPreview;

/** The hint at the end of a group to repeat it. */
const Repeat = ({ supersetType }: Pick<SupersetGroup, 'supersetType'>) => {
  const { type } = use(WorkoutPreviewContext);
  const { allowTotalRedesign } = useFeatureFlags();
  const text = circuit(type, supersetType) ? repeatRound : repeatSet;
  const color = allowTotalRedesign ? colors.neutral[400] : gray3;
  return (
    <View style={styles.repeat}>
      <Icon color={color} icon={icons.farRotateRight} iconSize={IconSize.ExtraSmall} />
      <Label style={[styles.repeatText, { color }]} variant={allowTotalRedesign ? 'cp' : undefined}>
        {text}
      </Label>
    </View>
  );
};

type Props = { group: SupersetGroup; mediaSexPreference?: string };

/** The exercises of a superset or a circuit, with its title. */
export const SuperSetItem = ({ group, mediaSexPreference }: Props) => {
  const { type, hasStats } = use(WorkoutPreviewContext);
  const { allowTotalRedesign } = useFeatureFlags();
  const title = superSetTitle(type, group);
  const color = group.superSetID % 2 ? dividerColor : dividerColorNext;

  const exercises = group.exercises.map((exercise, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the same exercise can occur twice, and the rows have no state.
    <Fragment key={index}>
      <ExerciseItem exercise={exercise} mediaSexPreference={mediaSexPreference} />
      {!allowTotalRedesign && <ListDivider offset={16} />}
    </Fragment>
  ));
  const repeat = !hasStats && group.sets > 1 && <Repeat supersetType={group.supersetType} />;
  return (
    <SuperSetContext value>
      {allowTotalRedesign ? (
        <ExerciseCell end>
          <View style={styles.band}>
            <H6 testID={TEST_ID.WORKOUT_TRACKER.SUPERSET_TITLE}>{title}</H6>
          </View>
          {exercises}
          {repeat}
        </ExerciseCell>
      ) : (
        <View style={[styles.group, { borderLeftColor: color }]}>
          <Label style={[styles.title, { color }]} testID={TEST_ID.WORKOUT_TRACKER.SUPERSET_TITLE}>
            {title}
          </Label>
          {exercises}
          {repeat}
        </View>
      )}
    </SuperSetContext>
  );
};

const { dividerColor, dividerColorNext } = colorTable.workoutBuilder;
const { gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  band: { paddingVertical: 10, paddingHorizontal: 16, backgroundColor: colors.gray[200] },
  group: { marginVertical: 8, borderLeftWidth: 4 },
  title: { paddingTop: 8, paddingBottom: 4, paddingHorizontal: 16, fontSize: 15, fontWeight: '500' },
  repeat: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12, paddingHorizontal: 16 },
  repeatText: { fontSize: 14 },
});
