import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { CircularIndicator } from '@/ui/loading/CircularIndicator';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { GreyRows } from '@/ui/loading/GreyRows';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { lightGrayBorder, orange1 } = colorTable.colors;

const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

const Days = () => days.map((day) => <Day day={day} key={day} />);
const Day = ({ day }: { day: string }) => <AnimatedLabel style={styles.day}>{day}</AnimatedLabel>;

const Loaders = () => (
  <View style={styles.row}>
    <View style={styles.list}>
      <Days />
      <FullScreenLoader inProgress />
    </View>
    <View style={styles.list}>
      <Days />
      <FullScreenLoader inProgress type={FullScreenLoader.Type.Media} />
    </View>
    <View style={styles.list}>
      <Days />
      <FullScreenLoader inProgress indicatorSize="small" overlayColor="transparent" />
    </View>
  </View>
);

const places = ['refreshing', 'refreshingDown', 'refreshingUp', 'refreshingRight'] as const;

const Overlay = () => {
  const [shown, setShown] = useState<Partial<Record<(typeof places)[number], boolean>>>({
    refreshing: true,
    refreshingDown: true,
  });
  return (
    <View style={styles.row}>
      <View style={styles.list}>
        <Days />
        <ProgressLayoutOverlay {...shown} />
      </View>
      <View style={styles.choices}>
        {places.map((place) => (
          <LinkButton key={place} onPress={() => setShown({ ...shown, [place]: !shown[place] })} text={place} />
        ))}
      </View>
    </View>
  );
};

const Refresh = () => {
  const [refreshing, setRefreshing] = useState(false);
  const [times, setTimes] = useState(0);
  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => {
      setRefreshing(false);
      setTimes((before) => before + 1);
    }, 1500);
  };
  return (
    <View style={styles.screen}>
      <FlatList
        data={[`Pull me down. Refreshed: ${times}`, ...days, ...days.map((day) => `Next ${day}`)]}
        keyExtractor={String}
        refreshControl={<RefreshTintedControl onRefresh={refresh} refreshing={refreshing} />}
        renderItem={({ item }) => <Day day={item} />}
        style={styles.list}
      />
    </View>
  );
};

const FirstLoad = () => (
  <View style={styles.row}>
    <View style={styles.list}>
      <GreyRows />
    </View>
    <View style={styles.list}>
      <GreyRows hasPictures height={56} />
    </View>
  </View>
);

const Indicators = () => (
  <View style={styles.row}>
    <CircularIndicator />
    <CircularIndicator color={orange1} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingHorizontal: 16 },
  list: { flexGrow: 0, width: 260, height: 280, borderWidth: 1, borderColor: lightGrayBorder },
  screen: { width: 260, height: 280, marginLeft: 16 },
  choices: { alignItems: 'flex-start', gap: 16 },
  day: { padding: 10, fontSize: 15 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Loading: standard, over media, small', Component: Loaders },
  { title: 'Before the first rows have come', Component: FirstLoad },
  { title: 'Loading parts of a list', Component: Overlay },
  { title: 'Pull to refresh', Component: Refresh },
  { title: 'Round indicator', Component: Indicators },
];
