/*
 * Fills the `Celebration` frame for summaries that have something to celebrate. The helpers turn
 * the milestone into the number and icon of the badge, while the title and the list of records
 * wait for the end of the circle's animation.
 */
import { StyleSheet } from 'react-native';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { Badge } from '@/feature/progress/celebration/components/Badge';
import { BestStats } from '@/feature/progress/celebration/components/BestStats';
import { Celebration, type SummaryViewProps } from '@/feature/progress/celebration/components/Celebration';
import { Title } from '@/feature/progress/celebration/components/Title';
import { badgeImages } from '@/feature/progress/celebration/images';
import { SUMMARY_TYPES, type SummaryProps } from '@/feature/progress/celebration/types';
import { AnimatedBox, fade } from '@/ui/dialogs/AnimatedBox';

/** Returns the number on the badge. */
const getBadgeNumber = ({ summaryType, milestone, bestTotal }: Partial<SummaryProps>) => {
  // Without a milestone, only the type `PersonalBest` gets a number. A single record with a type
  // of its own, such as the heaviest weight, has a badge without one.
  if (!milestone) return summaryType === SUMMARY_TYPES.PersonalBest ? bestTotal : undefined;
  if (typeof milestone === 'number') return milestone;
  const { type, milestoneValue } = milestone;
  // Time milestones are in seconds and shown in hours: 5400 becomes 1.5. A value of 0 falls back
  // to the number of personal bests.
  return (type === 'time' ? milestoneValue / 3600 : milestoneValue) || bestTotal;
};

const getActivityIcon = ({ summaryType, milestone }: SummaryProps) =>
  summaryType === SUMMARY_TYPES.MilestoneCardio && typeof milestone === 'object'
    ? calendarIcons[milestone.exerciseID]
    : undefined;

/** The summary of personal bests, milestones, goals, streaks and challenges. */
export const Congratulations = (props: SummaryViewProps) => {
  const { summaryType, title, subtitle, brokenRecords = [] } = props;
  // The condition matches `hasBadge` in `Circle`, which hides its animation only if there is a
  // picture. Both must change together.
  const drawBadge = (isOver: boolean) =>
    summaryType &&
    badgeImages[summaryType] && (
      <Badge icon={getActivityIcon(props)} number={getBadgeNumber(props)} summaryType={summaryType} visible={isOver} />
    );
  return (
    <Celebration {...props} badge={drawBadge}>
      {(isOver) => (
        <>
          <Title subtitle={subtitle} title={title} visible={isOver} />
          <AnimatedBox
            duration={800}
            style={styles.records}
            styleBuilder={fade}
            visible={isOver && brokenRecords.length > 0}
          >
            <BestStats brokenRecords={brokenRecords} />
          </AnimatedBox>
        </>
      )}
    </Celebration>
  );
};

const styles = StyleSheet.create({
  records: { alignSelf: 'center', width: '100%', maxWidth: 500, marginTop: 24, paddingHorizontal: 16 },
});
