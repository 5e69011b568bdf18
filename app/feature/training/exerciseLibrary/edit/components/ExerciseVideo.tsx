import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { AddVideo } from '@/feature/training/exerciseLibrary/edit/components/AddVideo';
import { ImagePlaceholder } from '@/feature/training/exerciseLibrary/edit/components/ImagePlaceholder';

type Props = {
  onAddVideo: () => void;
  /** The preview image of the selected video. */
  thumbnailUri?: string;
  style?: StyleProp<ViewStyle>;
};

/** The video of a new exercise that hasn't been saved yet. */
export const ExerciseVideo = ({ onAddVideo, thumbnailUri = '', style }: Props) => (
  <View style={[styles.frame, style]}>
    {thumbnailUri ? <ImagePlaceholder source={{ uri: thumbnailUri }} /> : <AddVideo onAddVideo={onAddVideo} />}
  </View>
);

const styles = StyleSheet.create({ frame: { backgroundColor: colorTable.colors.white } });
