import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { joinUser, userGroupGetList } from '@/feature/community/groups/actions';
import { GroupItem } from '@/feature/community/groups/components/allGroups/GroupItem';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { useOpenGroup } from '@/feature/community/groups/components/myGroups/useUserGroups';
import { joinWithinLimits, offerJoining } from '@/feature/community/groups/joinGroup';
import { getUserGroups } from '@/feature/community/groups/selectors';
import type { UserGroup } from '@/feature/community/groups/types';
import { getThreadsUnread } from '@/feature/community/messenger/actions/threads';
import { NoContent } from '@/ui/loading/NoContent';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { usePulled } from '@/ui/loading/usePulled';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { SectionList } from '@/ui/screen/SectionList';
import { column } from '@/ui/screen/screenSize';
import { SectionTitle } from '@/ui/text/SectionTitle';

const texts = strings.groups;

/** Lists all groups that the user can see. Their own come first, then the groups that they can join. */
export const GroupsViewAll = () => {
  const dispatch = useDispatch();
  const openGroup = useOpenGroup();
  const groups = useAppSelector(getUserGroups);
  const fetchStatus = useAppSelector(({ userGroups }) => userGroups.fetchStatus);
  const userID = useAppSelector((state) => User.id(state, true));
  const refresh = () => {
    dispatch(userGroupGetList());
    dispatch(getThreadsUnread());
  };
  const { isPulled, pull } = usePulled(fetchStatus.status === Status.Loading, refresh);
  useEffect(() => {
    dispatch(userGroupGetList());
    dispatch(getThreadsUnread());
  }, [dispatch]);

  const join = (id: number, numberOfUsers: number, name: string) =>
    joinWithinLimits(numberOfUsers, name, () => dispatch(joinUser(id, null, userID)));
  const open = (group: UserGroup) => {
    if (group.isCurrentUserInGroup) openGroup(group);
    else offerJoining(() => join(group.id, group.numberOfUsers, group.name));
  };
  const sections = [
    { title: texts.myGroups, data: groups.filter(({ isCurrentUserInGroup }) => isCurrentUserInGroup) },
    { title: texts.otherGroups, data: groups.filter(({ isCurrentUserInGroup }) => !isCurrentUserInGroup) },
  ].filter(({ data }) => data.length);
  return (
    <GroupScreen
      right={<NavbarText onPress={() => dispatch(navigateTo(RouteNames.AddGroup))} text={texts.add} />}
      title={texts.allGroups}
    >
      <SectionList
        contentContainerStyle={styles.content}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={
          <NoContent empty={<NullScreen type={NullScreen.Type.Group} />} onRetry={refresh} status={fetchStatus} />
        }
        refreshControl={<RefreshTintedControl onRefresh={pull} refreshing={isPulled && groups.length > 0} />}
        renderItem={({ item }) => <GroupItem action={join} item={item} onPress={open} />}
        renderSectionFooter={Gap}
        renderSectionHeader={({ section }) => <SectionTitle>{section.title}</SectionTitle>}
        scrollEnabled={groups.length > 0}
        sections={sections}
        stickySectionHeadersEnabled={false}
      />
    </GroupScreen>
  );
};

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  content: { ...column, flexGrow: 1, paddingHorizontal: 16 },
  gap: { height: 16 },
});
