import type { ComponentType } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openUploader } from '@/core/uploads/actions/uploaderActions';
import { AnimatedEllipsis } from '@/feature/home/uploader/components/AnimatedEllipsis';
import { Touchable } from '@/ui/buttons/Touchable';
import { uploadStatusImages } from '@/ui/list/selectable/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.uploader;

/** Shows how many files are being uploaded, or have failed. A press opens the list of uploads. Hidden if there are none. */
export const UploaderSummary = () => {
  const dispatch = useDispatch();
  const { top } = useSafeAreaInsets();
  const queue = useAppSelector(({ uploader }) => uploader.queue);
  if (!queue.length) return null;
  const failed = queue.filter((item) => item.failed).length;
  const isFailed = failed === queue.length;
  return (
    <Touchable onPress={() => dispatch(openUploader())} style={[styles.bar, { paddingTop: top + 8 }]}>
      <Image source={isFailed ? uploadStatusImages.failed : uploadStatusImages.uploading} style={styles.picture} />
      <AnimatedLabel style={styles.text}>
        {isFailed ? texts.summaryFailed(failed) : texts.summaryUploading(queue.length - failed)}
      </AnimatedLabel>
      {!isFailed && <AnimatedEllipsis style={styles.text} />}
    </Touchable>
  );
};

/**
 * Adds the summary of pending uploads above a screen. While it is visible, the screen's header needs no space for the
 * phone's status bar, because the summary is there.
 */
export const withUploaderSummary = <Props extends object>(Screen: ComponentType<Props>) => {
  const WithSummary = (props: Props) => {
    const insets = useSafeAreaInsets();
    const hasSummary = useAppSelector(({ uploader }) => uploader.queue.length > 0);
    return (
      <View style={styles.screen}>
        <UploaderSummary />
        <SafeAreaInsetsContext value={hasSummary ? { ...insets, top: 0 } : insets}>
          <Screen {...props} />
        </SafeAreaInsetsContext>
      </View>
    );
  };
  return WithSummary;
};

const { dark, lightBlue5 } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingBottom: 8,
    paddingHorizontal: 16,
    backgroundColor: lightBlue5,
  },
  picture: { width: 20, height: 20, marginRight: 12 },
  text: { color: dark, fontSize: 15 },
});
