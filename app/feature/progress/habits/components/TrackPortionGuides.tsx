import { useRef } from 'react';
import { useWindowDimensions } from 'react-native';
import { DetailScreen } from '@/feature/progress/habits/components/DetailScreen';
import { PortionHands } from '@/feature/progress/habits/components/PortionHands';
import { type DayProps, StatusPage } from '@/feature/progress/habits/components/StatusPage';
import { getPortionTypeByHabitType } from '@/feature/progress/habits/portions';
import { HorizontalPager, type PagerHandle } from '@/ui/tabs/HorizontalPager';

const STATUS_PAGE = 'status';

/** A day of a habit with hand portions. Further pages show examples for each portion. */
export const TrackPortionGuides = (day: DayProps) => {
  const { width } = useWindowDimensions();
  const pager = useRef<PagerHandle>(null);
  const portion = day.habit?.habitsDetail.nutritionPortion;
  const portions = portion?.showHandPortionGuide ? getPortionTypeByHabitType(day.type, portion) : [];
  const pages = [{ id: STATUS_PAGE, title: '' } as const, ...portions];
  return (
    <HorizontalPager
      controlRef={pager}
      data={pages}
      keyExtractor={({ id }) => id}
      pageWidth={width}
      renderItem={({ item: { id, title } }) =>
        id === STATUS_PAGE ? (
          <StatusPage {...day}>
            <PortionHands
              onPress={(pressed) => pager.current?.scrollToIndex(pages.findIndex((page) => page.id === pressed))}
              portions={portions}
            />
          </StatusPage>
        ) : (
          <DetailScreen portionType={id} title={title} />
        )
      }
    />
  );
};
