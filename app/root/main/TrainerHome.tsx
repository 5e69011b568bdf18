import { StyleSheet, View } from 'react-native';
import { PerformanceMetricsView } from '@/core/performanceMetrics/PerformanceMetricsView';
import { PERFORMANCE_METRIC_DESTINATIONS } from '@/core/performanceMetrics/types';
import { TrainerChallenges } from '@/feature/community/challenges/components/tiles/TrainerChallenges';
import { TrainerGroups } from '@/feature/community/groups/components/myGroups/TrainerGroups';
import { TimelineWithHooks } from '@/feature/community/timeline/screens/TimelineWithHooks';
import { OutageBanner } from '@/feature/notifications/outageBanner/components/OutageBanner';
import { Card } from '@/ui/form/Card';

const top = (
  <>
    <TrainerGroups />
    <TrainerChallenges />
  </>
);

/** The trainer's groups and challenges, and below them the latest activities of the clients. */
export const TrainerHome = () => (
  <PerformanceMetricsView componentName={PERFORMANCE_METRIC_DESTINATIONS.trainerDashboard}>
    <View style={styles.tab}>
      <OutageBanner />
      <Card>
        <TimelineWithHooks top={top} />
      </Card>
    </View>
  </PerformanceMetricsView>
);

const styles = StyleSheet.create({ tab: { flex: 1 } });
