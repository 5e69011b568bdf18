import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { BreakPoint } from '@/ui/screen/screenSize';
import { HorizontalPager, type PagerHandle } from '@/ui/tabs/HorizontalPager';
import { Tabs } from '@/ui/tabs/Tabs';
import { XolTabs } from '@/ui/tabs/XolTabs';
import { H3, P } from '@/ui/text/Typography';

const toTabs = (titles: string[]) => titles.map((title) => ({ title, value: title }));
const ranges = toTabs(['Week', 'Month', 'Year']);
const days = toTabs([
  'Monday',
  'Tuesday',
  'Wednesday',
  'Thursday',
  'Friday',
  'Saturday',
  'Sunday',
  'Every day',
  'Never',
]);

const Bars = () => {
  const [range, setRange] = useState('Month');
  const [day, setDay] = useState('Monday');
  return (
    <View style={styles.bars}>
      <Tabs data={ranges} onChange={setRange} selected={range} />
      <Tabs backgroundColor={colors.white} data={days} onChange={setDay} selected={day} />
      <Tabs data={ranges} disabled onChange={setRange} selected={range} />
      <XolTabs data={ranges.slice(0, 2)} onChange={setRange} selected={range} />
      <XolTabs data={days} onChange={setDay} selected={day} />
    </View>
  );
};

const goals = [
  { title: 'Run 10 km', text: 'Three runs a week, one of them long.', color: colors.blue[100] },
  { title: 'Sleep 8 hours', text: 'Lights out at half past ten.', color: colors.green[100] },
  { title: 'Drink more water', text: 'Two litres, most of it before noon.', color: colors.yellow[100] },
];

const Pages = () => {
  const pageWidth = Math.min(useWindowDimensions().width, BreakPoint.LG);
  const pager = useRef<PagerHandle>(null);
  const [page, setPage] = useState(0);
  return (
    <View style={{ width: pageWidth, height: 240 }}>
      <Tabs
        data={goals.map(({ title }, value) => ({ title, value }))}
        onChange={(index) => pager.current?.scrollToIndex(index)}
        selected={page}
      />
      <HorizontalPager
        controlRef={pager}
        data={goals}
        keyExtractor={({ title }) => title}
        onPageChange={setPage}
        pageWidth={pageWidth}
        renderItem={({ item }) => (
          <View style={[styles.page, { backgroundColor: item.color }]}>
            <H3>{item.title}</H3>
            <P>{item.text}</P>
          </View>
        )}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  bars: { gap: 16 },
  page: { flex: 1, gap: 8, padding: 24 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Tabs', Component: Bars },
  { title: 'Pages', Component: Pages },
];
