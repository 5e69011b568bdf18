/*
 * Offers one catalogue entry with the placeholders of a workout's picture, 16 apart in a column.
 * Two are ready-made, and the third fills the template with its own title, picture and style, to
 * show that it also serves other reasons.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { CatalogueEntry } from '@/ui/catalogue/types';
import { workoutVideoImages } from '@/ui/workoutVideo/images';
import { ProcessingVideo } from '@/ui/workoutVideo/ProcessingVideo';
import { QueuedVideo } from '@/ui/workoutVideo/QueuedVideo';
import { TemplateNullScreen } from '@/ui/workoutVideo/TemplateNullScreen';

const Placeholders = () => (
  <View style={styles.page}>
    <QueuedVideo />
    <ProcessingVideo />
    <TemplateNullScreen description="" style={styles.small} title="This workout has been deleted">
      <Image source={workoutVideoImages.queued} />
    </TemplateNullScreen>
  </View>
);

const styles = StyleSheet.create({ page: { gap: 16, paddingHorizontal: 16 }, small: { height: 120, borderRadius: 8 } });

export const entries: CatalogueEntry[] = [{ title: 'In the place of a workout’s picture', Component: Placeholders }];
