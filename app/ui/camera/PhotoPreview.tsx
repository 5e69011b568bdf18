import { Image, StyleSheet } from 'react-native';
import { useFileAddress } from '@/platform/files/useFileAddress';
import { PhotoStage } from '@/ui/camera/PhotoStage';

type Props = { uri: string; onCancel: () => void; onRetake: () => void; onPick: () => void };

/** Shows a new photo, so that the user can keep it or take another one. */
export const PhotoPreview = ({ uri, ...actions }: Props) => (
  <PhotoStage {...actions}>
    <Image resizeMode="contain" source={{ uri: useFileAddress(uri) }} style={styles.photo} />
  </PhotoStage>
);

const styles = StyleSheet.create({ photo: { width: '100%', height: '100%' } });
