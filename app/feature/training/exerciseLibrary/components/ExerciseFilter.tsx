import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { Option } from '@/common/workouts/options';
import { animate } from '@/ui/kit/motion/animate';
import { ListDivider } from '@/ui/list/ListDivider';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { FlatList } from '@/ui/screen/FlatList';

type Selectable = Option & { selected?: boolean };
type Props = {
  options?: readonly Selectable[];
  title?: string;
  onPress?: (option: Selectable) => void;
  /** Called after the list has slid out of the screen. */
  onBack?: () => void;
};

const none: Selectable[] = [];
const ignore = () => {};

/**
 * The options of a filter group, in a list that slides in over the whole screen. `onPress` is called with the pressed option.
 */
export const ExerciseFilter = ({ options = none, title = '', onPress = ignore, onBack = ignore }: Props) => {
  const { width } = useWindowDimensions();
  const [place] = useState(() => new Animated.Value(1));
  const slide = (toValue: number) =>
    animate(place, { toValue, duration: 200, easing: Easing.inOut(Easing.linear), useNativeDriver: true });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list slides in only once.
  useEffect(() => {
    slide(0).start();
  }, []);
  const leave = () => slide(1).start(onBack);
  const translateX = place.interpolate({ inputRange: [0, 1], outputRange: [0, width] });
  return (
    <Animated.View style={[styles.layer, { transform: [{ translateX }] }]}>
      <BackHardwareHandler
        onBack={() => {
          leave();
          return true;
        }}
      />
      <Header {...buildHeaderProps({ headerTitle: title, headerLeft: <BackButton onPress={leave} /> })} />
      <FlatList
        data={options}
        keyExtractor={({ value }) => value}
        renderItem={({ item }) => (
          <>
            <SelectableItem
              accessibilityRole="checkbox"
              icon={item.icon}
              iconStyle={styles.icon}
              onPress={() => onPress(item)}
              selected={item.selected}
              text={item.label}
            />
            <ListDivider />
          </>
        )}
      />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.white },
  icon: { width: 32, height: 32 },
});
