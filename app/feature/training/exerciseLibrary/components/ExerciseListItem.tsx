import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { Exercise } from '@/common/workouts/types';
import type { UploadQueueItem } from '@/core/uploads/types';
import { ExercisePicture } from '@/feature/training/exerciseLibrary/components/ExercisePicture';
import { exerciseImages } from '@/feature/training/exerciseLibrary/images';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { getIconColor } from '@/ui/navbar/themeColorGetters';

type Props = {
  item: Exercise;
  /** The upload of the exercise's video, if it is still pending. */
  upload?: UploadQueueItem;
  mediaSexPreference?: string;
  onPress: (id: number) => void;
};

export const ExerciseListItem = memo(({ item, upload, mediaSexPreference, onPress }: Props) => {
  const iconColor = getIconColor(useTheme());
  return (
    <ListTouchable onPress={() => onPress(item.id)}>
      <ListItem size={ListItem.Size.Medium}>
        <View style={styles.row}>
          <ExercisePicture exercise={item} mediaSexPreference={mediaSexPreference} upload={upload} />
          <View style={styles.title}>
            <ListTitle numberOfLines={2}>{item.name}</ListTitle>
          </View>
          {upload && (
            <Image
              source={upload.failed ? exerciseImages.uploadFailed : exerciseImages.uploading}
              style={[styles.uploading, { tintColor: upload.failed ? red : iconColor }]}
            />
          )}
        </View>
      </ListItem>
    </ListTouchable>
  );
});

const { red } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
  uploading: { width: 32, height: 22, resizeMode: 'contain' },
});
