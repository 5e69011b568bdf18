import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { OutageBanner } from '@/feature/outageBanner/components/OutageBanner';
import { TrainerGroups } from '@/feature/usergroups/components/myGroups/TrainerGroups';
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
