import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { groupListCollapse, userGroupGetList } from '@/feature/community/groups/actions';
import { AddItem } from '@/feature/community/groups/components/myGroups/AddItem';
import { GroupList } from '@/feature/community/groups/components/myGroups/GroupList';
import { useUserGroups } from '@/feature/community/groups/components/myGroups/useUserGroups';
import { getCollapse } from '@/feature/community/groups/selectors';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { NoContent } from '@/ui/loading/NoContent';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.groups;

/** A trainer's own groups, with a tile for adding a group and a link to all groups. */
export const TrainerGroups = () => {
  const dispatch = useDispatch();
  const groups = useUserGroups();
  const { isKnown, fetchStatus } = useAppSelector(({ userGroups }) => userGroups);
  const collapse = useAppSelector(getCollapse);
  const add = <AddItem onPress={() => dispatch(navigateTo(RouteNames.AddGroup))} />;
  const viewAll = () => dispatch(navigateTo(RouteNames.GroupViewAll));
  return (
    <View>
      <ActionSectionTitle
        action={groups.length && !collapse ? { text: texts.viewAll.toUpperCase(), onPress: viewAll } : null}
        collapseAction={{ collapse, onPress: () => dispatch(groupListCollapse(!collapse)) }}
        title={texts.myGroups}
      />
      {!collapse && (
        <View>
          {groups.length ? (
            <GroupList data={groups} FooterComponent={add} />
          ) : (
            <View style={styles.empty}>
              {add}
              <View style={styles.word}>
                <NoContent
                  empty={<AnimatedLabel style={styles.text}>{texts.description}</AnimatedLabel>}
                  loader={null}
                  onRetry={() => dispatch(userGroupGetList())}
                  size="small"
                  status={isKnown ? Status.Success : fetchStatus}
                />
              </View>
            </View>
          )}
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  empty: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 12, paddingHorizontal: 16 },
  word: { flex: 1 },
  text: { fontSize: 15, lineHeight: 20, color: colorTable.colors.gray3 },
});
