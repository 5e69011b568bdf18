import { StyleSheet, View } from 'react-native';
import { ProgressWithCancel } from '@/ui/list/selectable/ProgressWithCancel';

type Props = {
  /** In percent. `undefined` if no upload is running. */
  progress?: number;
  onCancel: () => void;
};

/** Covers a photo or video during its upload. */
export const MessengerProgress = ({ progress, onCancel }: Props) =>
  progress !== undefined && (
    <View style={styles.layer}>
      <ProgressWithCancel large onPress={onCancel} progress={progress / 100} />
    </View>
  );

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
});
