import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { removeFromQueue } from '@/core/uploads/uploadQueueHelpers';
import { UploadRow } from '@/feature/home/uploader/components/UploadRow';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';

/** The list of all uploads. The current one comes first. */
export const UploaderScreeen = () => {
  const { appBar } = useTheme();
  const { inProgressItem, queue } = useAppSelector(({ uploader }) => uploader);
  const waiting = removeFromQueue(queue, inProgressItem.id);
  const items = inProgressItem.id > 0 ? [inProgressItem, ...waiting] : waiting;
  return (
    <View style={[styles.screen, { backgroundColor: appBar.backgroundColor }]}>
      <Header {...buildHeaderProps({ headerTitle: strings.uploader.title, headerLeft: <BackButton /> })} />
      <Card>
        <FlatList
          contentContainerStyle={styles.list}
          data={items}
          keyExtractor={({ id }) => String(id)}
          ListEmptyComponent={<NullScreen type={NullScreen.Type.NoUploads} />}
          renderItem={({ item }) => <UploadRow {...item} />}
        />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 }, list: { flexGrow: 1 } });
