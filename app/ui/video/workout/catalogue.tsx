/*
 * Offers one catalogue entry that shows the placeholders of a workout's picture in a column. The
 * first two bring their own texts and pictures, while the third uses the template directly.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { workoutVideoImages } from '@/ui/video/workout/images';
import { ProcessingVideo } from '@/ui/video/workout/ProcessingVideo';
import { QueuedVideo } from '@/ui/video/workout/QueuedVideo';
import { TemplateNullScreen } from '@/ui/video/workout/TemplateNullScreen';

const Placeholders = () => (
  <View style={styles.page}>
    <QueuedVideo />
    <ProcessingVideo />
    <TemplateNullScreen description="" style={styles.small} title="This workout has been deleted">
      <Image source={workoutVideoImages.queued} />
    </TemplateNullScreen>
  </View>
);

/**
 * The template applies this style after its own, so "small" turns the height of 160 into 120.
 */
const styles = StyleSheet.create({ page: { gap: 16, paddingHorizontal: 16 }, small: { height: 120, borderRadius: 8 } });

export const entries: CatalogueEntry[] = [{ title: 'In the place of a workout’s picture', Component: Placeholders }];
