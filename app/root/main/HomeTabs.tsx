import type { ComponentProps, ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { ClientGroups } from '@/feature/usergroups/components/myGroups/ClientGroups';
import { TrainerGroups } from '@/feature/usergroups/components/myGroups/TrainerGroups';
import { MissingTab } from '@/root/MissingScreen';

/** What already stands of a home tab, over the word that the rest is still to come. */
const withRestMissing = (Top: ComponentType) => (props: ComponentProps<typeof MissingTab>) => (
  <View style={styles.tab}>
    <Top />
    <MissingTab {...props} />
  </View>
);

export const TrainerHome = withRestMissing(TrainerGroups);
export const ClientHome = withRestMissing(ClientGroups);

const styles = StyleSheet.create({ tab: { flex: 1 } });
