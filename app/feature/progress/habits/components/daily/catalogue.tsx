import { View } from 'react-native';
import { BottomContainer } from '@/feature/progress/habits/components/daily/BottomContainer';
import { DailyItemDivider } from '@/feature/progress/habits/components/daily/DailyItemDivider';
import { DailyItemStatus } from '@/feature/progress/habits/components/daily/DailyItemStatus';
import { dailyScreenImages } from '@/feature/progress/habits/components/daily/images';
import { MainContainer } from '@/feature/progress/habits/components/daily/MainContainer';
import { TopContainer } from '@/feature/progress/habits/components/daily/TopContainer';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

const Tracked = () => (
  <View style={{ height: 740 }}>
    <MainContainer>
      <TopContainer>
        <DailyItemStatus
          currentStreak={12}
          image={dailyScreenImages.longestStreak}
          longestStreak={12}
          status={DailyItemStatus.Status.Tracked}
          streakBroken
          title="Stretch before bed"
          tracked
        />
      </TopContainer>
      <DailyItemDivider />
      <BottomContainer />
    </MainContainer>
  </View>
);

const Scheduled = () => (
  <DailyItemStatus
    currentStreak={1}
    image={dailyScreenImages.longestStreak}
    longestStreak={9}
    status={DailyItemStatus.Status.Scheduled}
    title="Write down three good things"
  />
);

export const entries: CatalogueEntry[] = [
  { title: 'Tracked, on a page', Component: Tracked },
  { title: 'Scheduled', Component: Scheduled },
];
