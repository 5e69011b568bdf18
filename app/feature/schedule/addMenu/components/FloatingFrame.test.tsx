import { screen } from '@testing-library/react-native';
import { ScrollView as PlatformScrollView, StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { FloatingFrame } from '@/feature/schedule/addMenu/components/FloatingFrame';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { FlatList } from '@/ui/screen/FlatList';

const BARS = 48;
const insets = { top: 32, right: 0, bottom: BARS, left: 0 };

test.each([
  ['below a list over which nothing floats', 'HealthConnect', [1], BARS],
  ['below one without rows', 'HealthConnect', [], BARS],
  ['below none in a main tab, which ends above them', 'Main/More', [1], undefined],
])('there is room for the system’s buttons %s', (_name, place, data, room) => {
  const draw = ([name, ...inner]: string[]) => (
    <FloatingFrame name={name}>{inner.length ? draw(inner) : <FlatList data={data} renderItem={null} />}</FloatingFrame>
  );
  renderIn(<SafeAreaInsetsContext value={insets}>{draw(place.split('/'))}</SafeAreaInsetsContext>);
  const { contentContainerStyle } = screen.UNSAFE_getByType(PlatformScrollView).props;
  expect(StyleSheet.flatten(contentContainerStyle).paddingBottom).toBe(room);
});
