import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { markThreadRead } from '@/feature/messenger/actions';
import { GroupEmptyScreen } from '@/feature/messenger/components/GroupEmptyScreen';
import { GroupHeader } from '@/feature/messenger/components/GroupHeader';
import { getUserList, userGroupGetList } from '@/feature/usergroups/actions';
import { getGroupById } from '@/feature/usergroups/selectors';
import { Card } from '@/ui/form/Card';

/** The thread in which the members of a group talk. A notification may know only the group. */
export const GroupThreadV4 = ({ route }: ScreenProps<'GroupThreadV4'>) => {
  const { groupId } = route.params;
  const dispatch = useDispatch();
  const group = useAppSelector(getGroupById(groupId));
  const threadId = route.params.threadId ?? group?.threadID;
  const isKnown = group !== undefined;
  useEffect(() => {
    dispatch(getUserList(groupId));
  }, [dispatch, groupId]);
  useEffect(() => {
    if (!isKnown) dispatch(userGroupGetList());
  }, [dispatch, isKnown]);
  useEffect(() => {
    if (threadId !== undefined) dispatch(markThreadRead(threadId, true));
  }, [dispatch, threadId]);
  return (
    <View style={styles.screen}>
      <GroupHeader groupId={groupId} threadId={threadId} />
      <Card>
        <GroupEmptyScreen groupId={groupId} />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
