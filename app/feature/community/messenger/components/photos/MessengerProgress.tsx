import { StyleSheet, View } from 'react-native';
import { ProgressWithCancel } from '@/ui/list/selectable/ProgressWithCancel';

type Props = {
  /** In percent. Without it nothing is under way. */
  progress?: number;
  onCancel: () => void;
};

/** Lies over what is being sent. */
export const MessengerProgress = ({ progress, onCancel }: Props) =>
  progress !== undefined && (
    <View style={styles.layer}>
      <ProgressWithCancel large onPress={onCancel} progress={progress / 100} />
    </View>
  );

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
});
