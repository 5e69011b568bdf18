import { StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { Unavailable } from '@/feature/community/groups/components/Unavailable';
import { attachFile } from '@/feature/community/messenger/actions/sidePanel';
import { FileMessage } from '@/feature/community/messenger/components/files/FileMessage';
import { FileItem } from '@/feature/community/messenger/components/sidePanel/FileItem';
import { useThreadAttachments } from '@/feature/community/messenger/components/sidePanel/useThreadAttachments';
import { getWaitingFiles } from '@/feature/community/messenger/selectors/messages';
import { mayWriteIn } from '@/feature/community/messenger/selectors/threads';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const texts = strings.messenger.sidePanel;

const renderItem = ({ item }: { item: number }) => <FileItem messageAttachmentID={item} />;

/** Lists the documents that were sent in a thread. Documents that are being uploaded are at the top. */
export const FilesScreen = ({ route }: ScreenProps<'FilesScreen'>) => {
  const { threadID } = route.params;
  const dispatch = useDispatch();
  const mayAttach = useAppSelector(mayWriteIn(threadID));
  const waiting = useAppSelector(getWaitingFiles(threadID), shallowEqual);
  const { ids, isKnown, isLoading, isAppending, reload, pages } = useThreadAttachments(threadID, 'file');
  const drawList = () => {
    if (!isKnown) return <Unavailable inProgress={isLoading} onRetry={reload} />;
    if (!ids.length && !waiting.length) {
      return <NullScreen text={texts.noFilesText} title={texts.noFiles} type={NullScreen.Type.NoUploads} />;
    }
    return (
      <>
        <PagedList
          {...pages}
          contentContainerStyle={styles.rows}
          data={ids}
          keyExtractor={String}
          ListHeaderComponent={
            waiting.length ? (
              <View style={styles.waiting}>
                {waiting.map((id) => (
                  <FileMessage id={id} key={id} />
                ))}
              </View>
            ) : null
          }
          refreshControl={<RefreshTintedControl onRefresh={reload} refreshing={false} />}
          removeClippedSubviews={false}
          renderItem={renderItem}
        />
        <ProgressLayoutOverlay refreshingDown={isAppending} />
      </>
    );
  };
  return (
    <GroupScreen
      right={
        mayAttach && (
          <NavbarText onPress={() => dispatch(attachFile(threadID))} text={strings.navbar.add} textWeight="bold" />
        )
      }
      title={texts.files}
    >
      {drawList()}
    </GroupScreen>
  );
};

const styles = StyleSheet.create({
  rows: { paddingBottom: 32 },
  // Leaves space for the icon of a failed upload, to the left of the card.
  waiting: { gap: 8, paddingVertical: 8, paddingLeft: 48, paddingRight: 16 },
});
