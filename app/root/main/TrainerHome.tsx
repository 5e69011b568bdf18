import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { TrainerGroups } from '@/feature/community/groups/components/myGroups/TrainerGroups';
import { OutageBanner } from '@/feature/notifications/outageBanner/components/OutageBanner';
import { MissingTab } from '@/root/MissingScreen';

/** The trainer's groups, over the word that the rest is still to come. */
export const TrainerHome = (props: ComponentProps<typeof MissingTab>) => (
  <View style={styles.tab}>
    <OutageBanner />
    <TrainerGroups />
    <MissingTab {...props} />
  </View>
);

const styles = StyleSheet.create({ tab: { flex: 1 } });
