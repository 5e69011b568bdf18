import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useTheme } from '@/common/theme/theme';
import { cancelUpload, retryUpload } from '@/core/appEvents/actions';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { deleteAttachmentFile, getAttachmentFile, getAttachmentList } from '@/feature/people/attachments/actions';
import { FileRow } from '@/feature/people/attachments/components/FileRow';
import { formateUploadingFiles, getFiles } from '@/feature/people/attachments/selectors';
import { type AttachmentFile, FILESTATUS, type WaitingFile } from '@/feature/people/attachments/types';
import { OPEN_MODE, type OpenMode } from '@/feature/people/clients/types/session';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

type Row = AttachmentFile | WaitingFile;
const isWaiting = (row: Row): row is WaitingFile => 'queue' in row;
const keyOf = (row: Row) => (isWaiting(row) ? `waiting ${row.queue.id}` : String(row.id));

const { attachment, moreMenu } = strings;

type Props = { route: { params: { id: number; mode?: OpenMode } } };

/** The documents and photos that staff store for a client. */
export const Attachments = ({ route: { params } }: Props) => {
  const { id: clientID, mode = OPEN_MODE.POP_UP } = params;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const { bottom } = useSafeAreaInsets();
  const { appBar } = useTheme();
  const stored = useAppSelector((state) => getFiles(state, clientID));
  const { queue, inProgressItem } = useAppSelector(({ uploader }) => uploader);
  const isLoading = useAppSelector(({ userAttachment }) => userAttachment.isLoading[clientID] ?? false);
  const isDownloadingFile = useAppSelector(({ userAttachment }) => userAttachment.isDownloadingFile);
  // True after a press in this list. Only then show the indicator, because `isDownloadingFile` is also true while a
  // file of another client is being downloaded.
  const [hasOpened, setOpened] = useState(false);

  const refresh = () => dispatch(getAttachmentList(clientID));
  useLayoutEffect(() => {
    dispatch(inPlace(getAttachmentList(clientID)));
  }, [clientID, dispatch]);

  const drawWaiting = ({ fileName, contentType, queue: { id, failed } }: WaitingFile) => {
    const retry = () => dispatch(retryUpload({ id }));
    const cancel = () => showDeleteAlert(() => dispatch(cancelUpload({ id })), attachment.deleteText(fileName));
    const openMenu = buildActionSheet(
      [
        { option: attachment.options.retry, action: retry },
        { option: moreMenu.delete, action: cancel },
        { option: moreMenu.cancel },
      ],
      showActionSheetWithOptions,
    );
    return (
      <FileRow
        contentType={contentType}
        fileName={fileName}
        onOptionPress={failed ? openMenu : cancel}
        onPress={failed ? retry : undefined}
        progress={inProgressItem.id === id ? inProgressItem.progress : 0}
        status={failed ? FILESTATUS.FAILED : FILESTATUS.UPLOADING_PROGRESS}
      />
    );
  };
  const drawStored = ({ id, fileName = '', contentType, created, creatorName }: AttachmentFile) => {
    const open = () => {
      setOpened(true);
      dispatch(getAttachmentFile(id, clientID, fileName, contentType));
    };
    const remove = () =>
      showDeleteAlert(() => dispatch(deleteAttachmentFile(id, clientID)), attachment.deleteText(fileName));
    const openMenu = buildActionSheet(
      [
        { option: attachment.options.open, action: open },
        { option: moreMenu.delete, action: remove },
        { option: moreMenu.cancel },
      ],
      showActionSheetWithOptions,
    );
    return (
      <FileRow
        contentType={contentType}
        created={created}
        creatorName={creatorName}
        fileName={fileName}
        onOptionPress={openMenu}
        onPress={open}
      />
    );
  };

  const rows: Row[] = [...formateUploadingFiles(clientID, queue), ...(stored ?? [])];
  const drawEmpty = () => {
    if (stored) return <NullScreen {...attachment.empty} type={NullScreen.Type.NoUploads} />;
    return isLoading ? null : <NullScreen onRetry={refresh} type={NullScreen.Type.Connection} />;
  };
  return (
    <View style={[styles.screen, { backgroundColor: appBar.backgroundColor }]}>
      <Header
        {...buildHeaderProps({
          headerTitle: attachment.title,
          headerLeft: <BackButton close={mode === OPEN_MODE.POP_UP} />,
        })}
      />
      <Card>
        <FlatList
          contentContainerStyle={{ flexGrow: 1, paddingBottom: bottom + ADD_BUTTON_ROOM }}
          data={rows}
          ItemSeparatorComponent={Divider}
          keyExtractor={keyOf}
          ListEmptyComponent={drawEmpty()}
          ListFooterComponent={rows.length ? Divider : null}
          refreshControl={<RefreshTintedControl onRefresh={refresh} refreshing={isLoading && stored !== undefined} />}
          renderItem={({ item }) => (isWaiting(item) ? drawWaiting(item) : drawStored(item))}
        />
        <FullScreenLoader inProgress={(isLoading && !stored) || (isDownloadingFile && hasOpened)} />
      </Card>
    </View>
  );
};

/** Space below the last row, so that the add button doesn't cover it. */
const ADD_BUTTON_ROOM = 88;
const Divider = () => <ListDivider offset={64} />;

const styles = StyleSheet.create({ screen: { flex: 1 } });
