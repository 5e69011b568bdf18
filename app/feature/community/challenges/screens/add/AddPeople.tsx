import { type ReactElement, useCallback, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { UserSearchView } from '@/common/user/types';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { AddScreen } from '@/feature/community/challenges/screens/add/AddScreen';
import { GroupMembersPicker } from '@/feature/community/groups/components/membersPicker/GroupMembersPicker';
import { searchUsers } from '@/feature/community/messenger/actions/clientPicker';
import { useEditor } from '@/ui/form/useEditor';
import { NoContent } from '@/ui/loading/NoContent';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Person = { id: number; firstName?: string; lastName?: string; profileIconUrl?: string | null };

type Props = {
  challenge: number;
  title: string;
  searchPlaceholder: string;
  /** Which users the server searches, for example all clients. */
  view: UserSearchView;
  /** The people to select from while there is no search term. */
  known: readonly Person[];
  onMoreKnown?: () => void;
  /** Shown if `known` is empty. */
  nobody?: ReactElement;
  /** People who are already in the challenge. */
  hidden?: readonly { id: number }[];
  itemTestID: string;
  onAdd: (ids: number[]) => void;
};

/** Selects people from `known` and from search results. The selection stays when the search term changes. */
export const AddPeople = ({
  challenge,
  title,
  searchPlaceholder,
  view,
  known,
  onMoreKnown,
  nobody,
  hidden,
  itemTestID,
  onAdd,
}: Props) => {
  const dispatch = useDispatch();
  const { clients: found, inProgress, hasFailed } = useAppSelector(({ clientPicker }) => clientPicker);
  const [text, setText] = useState('');
  const { values, change, isSaving, save, leave } = useEditor<{ chosen: number[] }>({
    name: 'challengePeople',
    id: `${challenge}_${view}`,
    record: { chosen: [] },
    onSave: ({ values: { chosen } }) => onAdd(chosen),
  });
  const isSearch = text.trim() !== '';
  const search = (name: string, isMore = false) => dispatch(searchUsers(name, view, false, isMore));
  // Searches again when the user returns to this screen, because other screens, such as a new message, overwrite the stored
  // search results.
  const begin = useEffectEvent(() => search(text));
  useFocusEffect(useCallback(() => void begin(), []));
  const status = inProgress ? Status.Loading : hasFailed ? Status.Error : Status.Success;
  return (
    <AddScreen
      canAdd={values.chosen.length > 0}
      isSaving={isSaving}
      onAdd={save}
      onBack={leave}
      onSearch={(name) => {
        setText(name);
        search(name);
      }}
      searchPlaceholder={searchPlaceholder}
      searchText={text}
      title={title}
    >
      <GroupMembersPicker
        clients={isSearch ? found : known}
        hiddenClients={hidden}
        itemTestID={itemTestID}
        ListEmptyComponent={
          isSearch ? (
            <NoContent
              empty={<NullScreen type={NullScreen.Type.Search} />}
              onRetry={() => search(text)}
              status={status}
            />
          ) : (
            nobody
          )
        }
        onChange={(chosen) => change({ chosen })}
        onNextPage={() => (isSearch ? search(text, true) : onMoreKnown?.())}
        selectedClients={values.chosen}
      />
    </AddScreen>
  );
};
