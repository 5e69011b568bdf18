import { View } from 'react-native';
import type { CatalogueEntry } from '@/ui/catalogue/types';
import { BottomContainer } from '@/ui/dailyScreen/BottomContainer';
import { DailyItemDivider } from '@/ui/dailyScreen/DailyItemDivider';
import { DailyItemStatus } from '@/ui/dailyScreen/DailyItemStatus';
import { dailyScreenImages } from '@/ui/dailyScreen/images';
import { MainContainer } from '@/ui/dailyScreen/MainContainer';
import { TopContainer } from '@/ui/dailyScreen/TopContainer';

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
