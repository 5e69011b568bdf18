import { StyleSheet, View } from 'react-native';
import { TrainerGroups } from '@/feature/community/groups/components/myGroups/TrainerGroups';
import { TimelineWithHooks } from '@/feature/community/timeline/screens/TimelineWithHooks';
import { OutageBanner } from '@/feature/notifications/outageBanner/components/OutageBanner';
import { Card } from '@/ui/form/Card';

const groups = <TrainerGroups />;

/** The trainer's groups, over what the clients have done. */
export const TrainerHome = () => (
  <View style={styles.tab}>
    <OutageBanner />
    <Card>
      <TimelineWithHooks top={groups} />
    </Card>
  </View>
);

const styles = StyleSheet.create({ tab: { flex: 1 } });
