import { Image, StyleSheet } from 'react-native';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { listButtonImages } from '@/ui/list/selectable/images';

type Props = {
  onRetry: () => void;
  /** The vertical position of the icon. By default, it is in the middle. */
  positionTop?: number;
};

/** An icon to the left of a file whose upload has failed. */
export const UploadErrorIcon = ({ onRetry, positionTop }: Props) => (
  <Touchable
    accessibilityLabel={strings.uploader.retry}
    onPress={onRetry}
    style={[styles.place, { top: positionTop ?? '50%' }]}
  >
    <Image source={listButtonImages.failed} style={styles.icon} />
  </Touchable>
);

const styles = StyleSheet.create({
  place: { position: 'absolute', left: -40 },
  icon: { width: 24, height: 24 },
});
