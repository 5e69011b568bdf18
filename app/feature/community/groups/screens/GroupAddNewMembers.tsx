import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { findByName } from '@/common/user/findByName';
import { refreshActiveClientList } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addUsers, getUserList } from '@/feature/community/groups/actions';
import { addWithinLimits } from '@/feature/community/groups/addMembers';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { GroupMembersPicker } from '@/feature/community/groups/components/membersPicker/GroupMembersPicker';
import { Unavailable } from '@/feature/community/groups/components/Unavailable';
import { areMembersLoading, getGroupMembers, getGroupSize } from '@/feature/community/groups/selectors';
import { useEditor } from '@/ui/form/useEditor';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { groups: texts, navbar } = strings;

/** Selects clients to add to a group. */
export const GroupAddNewMembers = ({ route }: ScreenProps<'GroupAddNewMembers'>) => {
  const { threadId: groupID, threadName } = route.params;
  const dispatch = useDispatch();
  const clients = useAppSelector(User.clients);
  const members = useAppSelector(getGroupMembers(groupID));
  const totalUsers = useAppSelector(getGroupSize(groupID));
  const isLoading = useAppSelector(areMembersLoading(groupID));
  const [searchTerm, setSearchTerm] = useState('');
  useLoadInFront(getUserList, groupID);
  useEffect(() => {
    dispatch(refreshActiveClientList());
  }, [dispatch]);

  // Clients who have become members in the meantime can't be selected any more.
  const memberIDs = new Set(members?.map(({ id }) => id));
  const { values, change, isSaving, save, leave } = useEditor<{ chosen: number[] }>({
    name: 'groupMembers',
    id: groupID,
    record: { chosen: [] },
    onSave: () =>
      addWithinLimits(totalUsers ?? 0, chosen.length, threadName, () => dispatch(addUsers(groupID, null, chosen))),
  });
  const chosen = values.chosen.filter((id) => !memberIDs.has(id));
  const found = findByName(clients, searchTerm);
  return (
    <GroupScreen
      inProgress={isSaving}
      left={<NavbarText onPress={leave} text={navbar.cancel} />}
      right={
        <NavbarText
          disabled={!chosen.length || totalUsers === undefined || isSaving}
          onPress={save}
          text={navbar.add}
          textWeight="bold"
        />
      }
      title={texts.addMembers}
    >
      {members ? (
        <KeyboardAvoidingContainer>
          <SearchRow>
            <SearchBar onChangeText={setSearchTerm} placeholder={texts.clientPickerPlaceholder} value={searchTerm} />
          </SearchRow>
          <GroupMembersPicker
            clients={found}
            hiddenClients={members}
            ListEmptyComponent={
              searchTerm ? (
                <NullScreen type={NullScreen.Type.Search} />
              ) : (
                <NullScreen text={texts.nobodyToAddText} title={texts.nobodyToAdd} type={NullScreen.Type.Group} />
              )
            }
            onChange={(ids) => change({ chosen: ids })}
            selectedClients={chosen}
          />
        </KeyboardAvoidingContainer>
      ) : (
        <Unavailable inProgress={isLoading} onRetry={() => dispatch(getUserList(groupID))} />
      )}
    </GroupScreen>
  );
};
