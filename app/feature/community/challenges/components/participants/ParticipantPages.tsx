import { type ReactElement, useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { clearChallengeParticipants, removeChallengeParticipantAction } from '@/feature/community/challenges/actions';
import { ParticipantListItem } from '@/feature/community/challenges/components/participants/ParticipantListItem';
import { getParticipants, isChallengeLeader } from '@/feature/community/challenges/selectors';
import type { ChallengeParticipant, ListRequestType, ParticipantListName } from '@/feature/community/challenges/types';
import { openProfile } from '@/feature/people/profile/actions';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import type { SearchBarHandle } from '@/ui/inputs/search/SearchField';
import { PagedList } from '@/ui/list/PagedList';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.groupChallenges.participantsList;

type Props = {
  challenge: number;
  list: ParticipantListName;
  /** Creates the action that loads a page of this list. */
  request: (type: ListRequestType, searchTerm: string) => Action;
  /** True if the list is only an excerpt, which can't be searched. */
  isExcerpt?: boolean;
  extraHeaderContent?: ReactElement;
  focusSearch?: boolean;
};

const keyOf = ({ userID }: ChallengeParticipant) => `${userID}`;

/** Lists the participants of a challenge, page by page. */
export const ParticipantPages = ({
  challenge,
  list,
  request,
  isExcerpt = false,
  extraHeaderContent,
  focusSearch = false,
}: Props) => {
  const dispatch = useDispatch();
  const { rows, total, status, searchTerm: listedTerm } = useAppSelector(getParticipants(challenge, list));
  const isTrainer = useAppSelector(User.isTrainer);
  const isLeader = useAppSelector(isChallengeLeader(challenge));
  const signedInUser = useAppSelector((state) => User.id(state, true));
  const [searchTerm, setSearchTerm] = useState('');
  const searchBar = useRef<SearchBarHandle>(null);

  const load = useEffectEvent(() => {
    const term = searchTerm.trim();
    const asked = request('initial', term);
    dispatch(term === listedTerm ? inPlace(asked) : asked);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new search term loads another list.
  useEffect(() => void load(), [challenge, list, searchTerm]);
  useEffect(() => () => void dispatch(clearChallengeParticipants(challenge, list)), [dispatch, challenge, list]);
  useEffect(() => {
    if (focusSearch) searchBar.current?.focus();
  }, [focusSearch]);

  const open = useCallback(
    // Checks whether the user may see the profile, because participants can be clients of other trainers.
    (userID: number) => dispatch(openProfile(userID, undefined, undefined, undefined, true)),
    [dispatch],
  );
  const remove = useCallback(
    (userID: number) => dispatch(removeChallengeParticipantAction({ challengeID: challenge, userID })),
    [dispatch, challenge],
  );
  return (
    <PagedList
      data={rows}
      empty={
        searchTerm ? (
          <NullScreen size={NullScreen.Size.Medium} type={NullScreen.Type.Search} />
        ) : (
          <NullScreen
            size={NullScreen.Size.Medium}
            text={texts.empty.text}
            title={texts.empty.title}
            type={NullScreen.Type.NoChallenges}
          />
        )
      }
      keyExtractor={keyOf}
      ListHeaderComponent={
        <>
          {extraHeaderContent}
          {!isExcerpt && (
            <View style={styles.search}>
              <SearchBar
                onChangeText={setSearchTerm}
                placeholder={texts.searchBar}
                ref={searchBar}
                value={searchTerm}
              />
              <AnimatedLabel style={styles.count}>{total === undefined ? ' ' : texts.count(total)}</AnimatedLabel>
            </View>
          )}
        </>
      }
      onNextPage={() => {
        // Loads nothing at the end of an excerpt, because an excerpt has no next page. Only tries again if the excerpt itself
        // couldn't be loaded.
        if (!isExcerpt) dispatch(request('more', searchTerm.trim()));
        else if (status.status === Status.Error) dispatch(request('initial', ''));
      }}
      onRefresh={() => dispatch(request('initial', searchTerm.trim()))}
      removeClippedSubviews={false}
      renderItem={({ item }) => (
        <ParticipantListItem
          {...item}
          isLeader={isLeader}
          isTrainer={isTrainer}
          onPress={open}
          remove={remove}
          signedInUser={signedInUser}
        />
      )}
      status={status}
    />
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 4 },
  count: { marginTop: 8, color: colorTable.colors.gray3, fontSize: 13 },
});
