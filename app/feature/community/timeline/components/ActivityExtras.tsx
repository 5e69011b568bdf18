/*
 * Turns the extras of one activity into elements, one for each entry and in the given order. The
 * type of an extra selects what is drawn: the two photo types get their own components, and every
 * other type is drawn as a line of text with the date from its value.
 */
import { StyleSheet } from 'react-native';
import { formatDate } from '@/common/dates/dayTitles';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { MealPhotos } from '@/feature/community/timeline/components/MealPhotos';
import { ProgressPhotos } from '@/feature/community/timeline/components/ProgressPhotos';
import type { Extra } from '@/feature/community/timeline/links';
import { activityTypes } from '@/feature/community/timeline/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Renders again at midnight, when "today" becomes "yesterday". */
const FormatedDate = ({ date }: { date: string }) => {
  // The result isn't used. The subscription alone causes the new render, because the date prop
  // stays the same.
  useAppSelector(getToday);
  return <AnimatedLabel style={styles.date}>{formatDate(date)}</AnimatedLabel>;
};

/** The dates and photos below an activity's sentence. */
export const ActivityExtras = ({ extras, userID }: { extras: Extra[]; userID: number }) =>
  extras.map((extra) => {
    // The type is also the key, so keys are unique only while an activity has at most one extra of
    // each type.
    switch (extra.type) {
      case activityTypes.NUTRITION_TRACKING_PHOTOS:
        return <MealPhotos date={extra.date} id={extra.id} key={extra.type} photos={extra.photos} userID={userID} />;
      case activityTypes.PROGRESS_PHOTO:
        return <ProgressPhotos date={extra.date} key={extra.type} userID={extra.user} />;
      default:
        return <FormatedDate date={extra.value} key={extra.type} />;
    }
  });

const styles = StyleSheet.create({ date: { marginTop: 4, fontSize: 13, color: colorTable.colors.gray3 } });
