/*
 * Shows a client's groups under a title, or nothing if there are none or the user is a trainer. A
 * single group is drawn as one wide item, while several go into a GroupList. The
 * allowTotalRedesign flag chooses the title and the look of the single item.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { GroupItem } from '@/feature/community/groups/components/myGroups/GroupItem';
import { GroupList } from '@/feature/community/groups/components/myGroups/GroupList';
import { GroupWideItem } from '@/feature/community/groups/components/myGroups/GroupWideItem';
import { useOpenGroup, useUserGroups } from '@/feature/community/groups/components/myGroups/useUserGroups';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { SectionTitle } from '@/ui/text/SectionTitle';

/**
 * A client's groups on the client's home screen. Hidden if a trainer looks at that screen, because trainers have groups of
 * their own.
 */
export const ClientGroups = () => {
  const groups = useUserGroups();
  const openGroup = useOpenGroup();
  const { allowTotalRedesign } = useFeatureFlags();
  const isTrainer = useAppSelector(User.isTrainer);
  // This return has to stay below the hooks, because React needs the same hooks to run on every
  // render.
  if (!groups.length || isTrainer) return null;

  // The others just tell whether there is more than one group. GroupList gets the whole array,
  // including the first group.
  const [first, ...others] = groups;
  const drawOnly = () =>
    allowTotalRedesign ? (
      <GroupItem item={first} onPress={openGroup} wide />
    ) : (
      <GroupWideItem item={first} onPress={openGroup} />
    );
  return (
    <View>
      {allowTotalRedesign ? (
        <View style={styles.title}>
          <SectionTitle>{strings.clientDashboard.myGroups}</SectionTitle>
        </View>
      ) : (
        <ActionSectionTitle title={strings.groups.myGroups} />
      )}
      {others.length ? <GroupList data={groups} /> : <View style={styles.only}>{drawOnly()}</View>}
    </View>
  );
};

const styles = StyleSheet.create({
  title: { paddingHorizontal: 16 },
  only: { paddingVertical: 12, paddingHorizontal: 16 },
});
