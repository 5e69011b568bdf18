/*
 * Builds a pager over a list of page keys, where each key doubles as the React key. The status
 * page comes first.
 */
import { useWindowDimensions } from 'react-native';
import { RichTextPreview } from '@/feature/progress/habits/components/RichTextPreview';
import { type DayProps, StatusPage } from '@/feature/progress/habits/components/StatusPage';
import { HorizontalPager } from '@/ui/tabs/HorizontalPager';

/** A day of a custom habit. A second page contains the habit's description. */
export const CustomHabitTrack = (day: DayProps) => {
  const { width } = useWindowDimensions();
  // An undefined habit, a missing description and an empty string are all falsy, so each leaves a
  // single page.
  const description = day.habit?.description;
  return (
    <HorizontalPager
      data={description ? ['default', 'textPage'] : ['default']}
      keyExtractor={(page) => page}
      pageWidth={width}
      renderItem={({ item }) =>
        item === 'textPage' ? <RichTextPreview content={description} /> : <StatusPage {...day} />
      }
    />
  );
};
