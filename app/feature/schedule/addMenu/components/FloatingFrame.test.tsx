import { screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { ScrollView as PlatformScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaView } from 'react-native-safe-area-context';
import { FloatingFrame } from '@/feature/schedule/addMenu/components/FloatingFrame';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { FlatList } from '@/ui/screen/FlatList';
import { Foot } from '@/ui/screen/Foot';
import { FloatingRoom } from '@/ui/screen/useScroller';

const BARS = 48;
const insets = { top: 32, right: 0, bottom: BARS, left: 0 };

const roomBelowList = () =>
  StyleSheet.flatten(screen.UNSAFE_getByType(PlatformScrollView).props.contentContainerStyle).paddingBottom;

test.each([
  ['below a list over which nothing floats', 'HealthConnect', [1], undefined, BARS],
  ['below one without rows', 'HealthConnect', [], undefined, BARS],
  ['and a gap below one that leaves some room itself', 'HealthConnect', [1], 40, BARS + 16],
  ['below none in a main tab, which ends above them', 'Main/More', [1], undefined, undefined],
])('there is room for the system’s buttons %s', (_name, place, data, paddingBottom, room) => {
  const list = <FlatList contentContainerStyle={{ paddingBottom }} data={data} renderItem={null} />;
  const draw = ([name, ...inner]: string[]) => (
    <FloatingFrame name={name}>{inner.length ? draw(inner) : list}</FloatingFrame>
  );
  renderIn(<SafeAreaInsetsContext value={insets}>{draw(place.split('/'))}</SafeAreaInsetsContext>);
  expect(roomBelowList()).toBe(room);
});

test('what stands above a list without rows can be scrolled out from under the buttons, unless it says that there are none', () => {
  const roomOf = (empty?: ReactElement) => {
    renderIn(
      <SafeAreaInsetsContext value={insets}>
        <FloatingRoom value={2 * BARS}>
          <FlatList data={[]} ListEmptyComponent={empty} renderItem={null} />
        </FloatingRoom>
      </SafeAreaInsetsContext>,
    );
    return roomBelowList();
  };
  expect([roomOf(), roomOf(<View />)]).toEqual([2 * BARS, BARS]);
});

test('where a button stands below the list, only one of the two leaves that room, and neither in a main tab', () => {
  const content = (
    <>
      <FlatList data={[1]} renderItem={null} />
      <Foot />
    </>
  );
  const edges = () => screen.UNSAFE_getByType(SafeAreaView).props.edges;
  renderIn(
    <SafeAreaInsetsContext value={insets}>
      <FloatingFrame name="HealthConnect">{content}</FloatingFrame>
    </SafeAreaInsetsContext>,
  );
  expect([roomBelowList(), edges()]).toEqual([undefined, ['bottom']]);
  renderIn(
    <SafeAreaInsetsContext value={insets}>
      <FloatingFrame name="Main">
        <FloatingFrame name="More">{content}</FloatingFrame>
      </FloatingFrame>
    </SafeAreaInsetsContext>,
  );
  expect([roomBelowList(), edges()]).toEqual([undefined, []]);
});
