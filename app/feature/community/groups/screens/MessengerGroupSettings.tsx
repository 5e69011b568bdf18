import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getAddons, getUserList } from '@/feature/community/groups/actions';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { LeaderSettings } from '@/feature/community/groups/components/LeaderSettings';
import { NotificationChoice } from '@/feature/community/groups/components/NotificationChoice';
import { Unavailable } from '@/feature/community/groups/components/Unavailable';
import { getGroupById, isGroupBusy } from '@/feature/community/groups/selectors';
import { areAddonsLoading, getGroupAddons, getPermissions } from '@/feature/community/groups/settingsSelectors';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

/** The settings of a group. Leaders see all settings, other members only those for their notifications. */
export const MessengerGroupSettings = ({ route }: ScreenProps<'GroupSettings'>) => {
  const { groupID, isAdmin } = route.params;
  const dispatch = useDispatch();
  const threadID = useAppSelector(getGroupById(groupID))?.threadID;
  const addons = useAppSelector((state) => getGroupAddons(state, groupID));
  const permission = useAppSelector((state) => getPermissions(state, groupID));
  const isLoading = useAppSelector((state) => areAddonsLoading(state, groupID));
  const inProgress = useAppSelector(isGroupBusy(groupID));
  const load = () => dispatch(getAddons(groupID));
  useLoadInFront(getAddons, groupID, () => !isAdmin);
  useLoadInFront(getUserList, groupID, () => !isAdmin);

  const areSettingsThere = !isAdmin || (addons !== null && permission !== null);
  return (
    <GroupScreen inProgress={isAdmin && inProgress} title={strings.messenger.settings}>
      {areSettingsThere ? (
        <ScrollView contentContainerStyle={styles.content}>
          {isAdmin && addons && permission && (
            <LeaderSettings addons={addons} groupID={groupID} permission={permission} />
          )}
          {threadID !== undefined && <NotificationChoice threadId={threadID} />}
        </ScrollView>
      ) : (
        <Unavailable inProgress={isLoading} onRetry={load} />
      )}
    </GroupScreen>
  );
};

const styles = StyleSheet.create({
  content: { ...column, paddingBottom: 32 },
});
