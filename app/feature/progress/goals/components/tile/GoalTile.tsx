import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { AchievedTitle } from '@/feature/progress/goals/components/tile/AchievedTitle';
import { CurrentProgress } from '@/feature/progress/goals/components/tile/CurrentProgress';
import { GoalIcon } from '@/feature/progress/goals/components/tile/GoalIcon';
import { GoalTileMenu } from '@/feature/progress/goals/components/tile/GoalTileMenu';
import { PopupSlider } from '@/feature/progress/goals/components/tile/PopupSlider';
import { Title } from '@/feature/progress/goals/components/tile/Title';
import { type GoalTileData, goalTypes } from '@/feature/progress/goals/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProgressBar } from '@/ui/charts/progressBar/ProgressBar';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = {
  goal: GoalTileData;
  /** Adds a margin above and below the tile. */
  showMargin?: boolean;
  noBackground?: boolean;
  userID?: number;
  updateGoalProgressAction?: (id: number, userID: number, progressPercent: number) => void;
  showAlert?: (title: string, text: string) => void;
  /**
   * Called when the user presses the tile. Not called for a custom goal, whose tile opens a slider for the progress.
   */
  onTilePress?: () => void;
  disabled?: boolean;
};

const { archivedCustomGoal, menu } = strings.goals;

const Tile = ({
  goal,
  showMargin = false,
  noBackground = false,
  userID = 0,
  updateGoalProgressAction,
  showAlert,
  onTilePress,
  disabled = false,
  isHeaded,
}: Props & { isHeaded: boolean }) => {
  const { id, type, title, achieved, currentProgress, progressBar = [] } = goal;
  const [isSliderShown, setSliderShown] = useState(false);
  const isCustom = type === goalTypes.custom;

  const press = () => {
    if (!isCustom) onTilePress?.();
    else if (achieved) showAlert?.(archivedCustomGoal.title, archivedCustomGoal.content);
    else setSliderShown(!isSliderShown);
  };
  const save = (progress: number) => {
    setSliderShown(false);
    updateGoalProgressAction?.(id, userID, progress);
  };
  const achievedTitle = achieved && <AchievedTitle achievedDate={achieved} padded={isHeaded} />;
  return (
    <View style={showMargin && styles.margin}>
      {isHeaded && achievedTitle}
      <View style={[styles.card, !noBackground && styles.background]}>
        <Touchable
          accessibilityLabel={isHeaded ? undefined : title}
          accessible={!isHeaded}
          disabled={disabled}
          hitSlop={{ top: 12, right: 12, bottom: 12 }}
          onPress={press}
          style={styles.content}
          testID={getTestID(TEST_ID.GOALS.TILE.BUTTON, title)}
        >
          <GoalIcon achieved={achieved} type={type} />
          <View style={styles.column}>
            <View style={[styles.row, !!id && styles.besideMenu]}>
              <View style={styles.title}>
                <Title title={title} />
              </View>
              <CurrentProgress currentProgress={currentProgress} type={type} />
            </View>
            {!isHeaded && achievedTitle}
            {!achieved && progressBar.length > 0 && <ProgressBar data={progressBar} />}
          </View>
        </Touchable>
        {!!id && (
          <View style={styles.menu}>
            <GoalTileMenu goal={goal} />
          </View>
        )}
      </View>
      {isCustom && !achieved && (
        <PopupSlider
          onCancel={() => setSliderShown(false)}
          onSave={save}
          saveButtonText={menu.update}
          title={title}
          value={progressBar[0]?.progress}
          visible={isSliderShown}
        />
      )}
    </View>
  );
};

/** A tile with a goal's progress and its menu. */
export const GoalTile = (props: Props) => <Tile {...props} isHeaded={false} />;
/** A goal's tile with the date of achievement above it. */
export const HeadedGoalTile = (props: Props) => <Tile {...props} isHeaded />;

const styles = StyleSheet.create({
  margin: { marginVertical: 8 },
  card: { borderRadius: 8 },
  background: { backgroundColor: colorTable.colors.dashboardBg },
  content: { flexDirection: 'row', gap: 16, padding: 16 },
  column: { flex: 1, gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  besideMenu: { paddingRight: 28 },
  title: { flex: 1 },
  menu: { position: 'absolute', top: 12, right: 12 },
});
