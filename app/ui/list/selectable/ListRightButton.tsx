import { type GestureResponderEvent, Image, Pressable, StyleSheet, View } from 'react-native';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { listButtonImages } from '@/ui/list/selectable/images';
import { ProgressWithCancel } from '@/ui/list/selectable/ProgressWithCancel';

const Type = { Options: 'options', Uploading: 'uploading', Progress: 'progress', Failed: 'failed' } as const;

type Props = {
  buttonType?: (typeof Type)[keyof typeof Type];
  /** In percent. */
  progress?: number;
  onPress?: (event: GestureResponderEvent) => void;
  accessibilityLabel?: string;
};

/** The button at the right of a file's row. */
export const ListRightButton = ({ buttonType, progress = 0, onPress, accessibilityLabel }: Props) => {
  // With a progress ring, this view isn't a button: the ring is one itself, and browsers don't allow a button inside another
  // one.
  const isPlain = buttonType !== Type.Progress;
  return (
    <Pressable
      accessibilityLabel={isPlain ? accessibilityLabel : undefined}
      accessibilityRole={isPlain ? 'button' : undefined}
      focusable={isPlain}
      hitSlop={16}
      onPress={onPress}
      testID={getTestID(TEST_ID.LIST.RIGHT_BUTTON)}
    >
      <View style={styles.box}>
        {buttonType === Type.Progress && <ProgressWithCancel onPress={onPress} progress={progress / 100} />}
        {isPlain && buttonType && <Image source={listButtonImages[buttonType]} />}
      </View>
    </Pressable>
  );
};
ListRightButton.Type = Type;

const styles = StyleSheet.create({
  box: {
    alignSelf: 'flex-start',
    alignItems: 'flex-end',
    justifyContent: 'center',
    minWidth: 30,
    minHeight: 30,
    marginTop: 19,
  },
});
