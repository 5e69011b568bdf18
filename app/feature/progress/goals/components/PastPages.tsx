import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { PastGoals } from '@/feature/progress/goals/components/PastGoals';
import { HabitsList } from '@/feature/progress/habits/components/HabitsList';
import { PLAN_STATUS } from '@/feature/progress/habits/types';
import { BreakPoint } from '@/ui/screen/screenSize';
import { HorizontalPager, type PagerHandle } from '@/ui/tabs/HorizontalPager';
import { NewControl } from '@/ui/tabs/NewControl';

const { habits, goals } = strings.goals.sections;
const pages = [
  { id: 0, text: habits, Page: () => <HabitsList status={PLAN_STATUS.PAST} /> },
  { id: 1, text: goals, Page: PastGoals },
];

/** The client's past habits and achieved goals, on two pages. */
export const PastPages = () => {
  const pageWidth = Math.min(useWindowDimensions().width, BreakPoint.LG);
  const pager = useRef<PagerHandle>(null);
  const [selected, setSelected] = useState(0);
  return (
    <View style={[styles.pages, { width: pageWidth }]}>
      <View role="tablist" style={styles.controls}>
        {pages.map(({ id, text }) => (
          <NewControl
            id={id}
            key={id}
            onPress={(index) => pager.current?.scrollToIndex(index)}
            selected={id === selected}
            text={text}
          />
        ))}
      </View>
      <HorizontalPager
        controlRef={pager}
        data={pages}
        hidePageIndicator
        keyExtractor={({ text }) => text}
        onPageChange={setSelected}
        pageWidth={pageWidth}
        renderItem={({ item: { Page } }) => <Page />}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  pages: { flex: 1, alignSelf: 'center' },
  controls: { flexDirection: 'row', marginTop: 8 },
});
