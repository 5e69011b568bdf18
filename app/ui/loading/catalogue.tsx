import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ERRORS } from '@/core/requests/errorType';
import { Status } from '@/core/requests/fetchStatus';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { CircularIndicator } from '@/ui/loading/CircularIndicator';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { GreyRows } from '@/ui/loading/GreyRows';
import { Loadable } from '@/ui/loading/Loadable';
import type { Outcome } from '@/ui/loading/NoContent';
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

const outcomes: [title: string, status: Outcome, data?: string][] = [
  ['Loading', Status.Loading],
  ['No connection', Status.Error],
  ['Refused', { status: Status.Error, errorCode: 20 }],
  ['Gone', ERRORS.ENTRY_DELETED],
  ['Not for this user', ERRORS.NO_PRIVILEGE],
  ['Empty', Status.Success],
  ['Loaded', Status.Success, 'Monday'],
];

const Outcomes = () => (
  <View style={styles.row}>
    {outcomes.map(([title, status, data]) => (
      <View key={title} style={styles.outcome}>
        <Loadable data={data} onRetry={() => {}} status={status}>
          {(day) => <Day day={day} />}
        </Loadable>
      </View>
    ))}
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
  outcome: { width: 320, height: 360, borderWidth: 1, borderColor: lightGrayBorder },
  screen: { width: 260, height: 280, marginLeft: 16 },
  choices: { alignItems: 'flex-start', gap: 16 },
  day: { padding: 10, fontSize: 15 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Loading: standard, over media, small', Component: Loaders },
  { title: 'Before the first rows have come', Component: FirstLoad },
  { title: 'What was loaded, or why there is nothing', Component: Outcomes },
  { title: 'Loading parts of a list', Component: Overlay },
  { title: 'Pull to refresh', Component: Refresh },
  { title: 'Round indicator', Component: Indicators },
];
