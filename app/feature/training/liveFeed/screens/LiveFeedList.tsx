import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { type ScreenProps, TRANSITION_TYPES } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { getMessageWodStatus } from '@/feature/community/messenger/actions/media';
import type { WorkoutStatusType } from '@/feature/community/messenger/types';
import { openProfile } from '@/feature/people/profile/actions';
import { LiveFeedUserItem } from '@/feature/training/liveFeed/components/LiveFeedUserItem';
import { selectUserData } from '@/feature/training/liveFeed/selectors';
import { type ListedGroup, useListedGroup } from '@/feature/training/liveFeed/useListedGroup';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Card } from '@/ui/form/Card';
import { ListItem } from '@/ui/list/ListItem';
import { ListSection } from '@/ui/list/ListSection';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { SectionList } from '@/ui/screen/SectionList';
import { EDGE_MODE } from '@/ui/screen/safeArea';

const { doingTitle, doneTitle, showMore, title } = strings.liveFeed;

type Section = { status: WorkoutStatusType; title: string; group: ListedGroup; data: ListedGroup['users'] };

const lyingEdges = { left: EDGE_MODE.ADDITIVE, right: EDGE_MODE.ADDITIVE };

/** Lists all users who are doing a shared workout or have finished it. */
export const LiveFeedList = ({ route: { params } }: ScreenProps<'LiveFeedList'>) => {
  const { messageID, lockLandscape = false } = params ?? {};
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const { startedUserData, finishedUserData } = useAppSelector((state) => selectUserData(messageID, state));
  const started = useListedGroup(startedUserData);
  const finished = useListedGroup(finishedUserData);
  const load = (statusType: WorkoutStatusType, start: number, count: number) => {
    if (messageID) dispatch(getMessageWodStatus({ messageId: messageID, statusType, start, count }));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads the first page once for each message.
  useEffect(() => {
    load('started', 0, 3);
    load('finished', 0, 3);
  }, [messageID]);

  const loadMore = (status: WorkoutStatusType, { users, keepListed }: ListedGroup) => {
    keepListed();
    load(status, users.length, 5);
  };

  const sections: Section[] = [
    { status: 'started' as const, title: doingTitle, group: started, data: started.users },
    { status: 'finished' as const, title: doneTitle, group: finished, data: finished.users },
  ].filter(({ group }) => group.total !== 0);
  const list = (
    <SectionList<ListedGroup['users'][number], Section>
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item, section }) => (
        <LiveFeedUserItem
          isTrainer={isTrainer}
          onPress={({ userID }) =>
            dispatch(openProfile(userID, TRANSITION_TYPES.SLIDE_VERTICAL, undefined, EVENT_FROM.LIVE_FEED))
          }
          status={section.status}
          user={item}
        />
      )}
      renderSectionFooter={({ section: { status, group } }) =>
        group.users.length !== group.total ? (
          <ListItem transparent>
            <LinkButton onPress={() => loadMore(status, group)} text={showMore} />
          </ListItem>
        ) : null
      }
      renderSectionHeader={({ section }) => <ListSection text={String(section.group.total)} title={section.title} />}
      sections={sections}
      stickySectionHeadersEnabled={false}
    />
  );
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: title,
          headerLeft: <BackButton />,
          headerEdges: lockLandscape ? lyingEdges : undefined,
        })}
      />
      {lockLandscape ? (
        <SafeAreaView edges={['left', 'right']} style={styles.list}>
          {list}
        </SafeAreaView>
      ) : (
        <Card>{list}</Card>
      )}
    </View>
  );
};

const { settingsBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: settingsBackground },
  list: { flex: 1, backgroundColor: white },
});
