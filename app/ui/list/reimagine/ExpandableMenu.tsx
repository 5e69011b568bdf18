import { Fragment, type ReactElement, type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import {
  Animated,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
} from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { animate, spring } from '@/ui/kit/motion/animate';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLabel } from '@/ui/list/RowLabel';
import { foldArrowImages } from '@/ui/list/reimagine/images';

type Props<Item> = {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  data?: readonly Item[];
  renderItem: (info: { item: Item }) => ReactNode;
  keyExtractor: (item: Item) => string;
  /** Drawn between two items. */
  itemSeparatorComponent?: ReactElement;
  /** True if the menu is open at first. After that only the user opens and closes it. */
  expanded?: boolean;
  arrowImage?: ImageSourcePropType;
  arrowStyle?: StyleProp<ImageStyle>;
};

/** A title with rows below it that the user can show and hide. */
export const ExpandableMenu = <Item,>({
  title,
  titleStyle,
  data = [],
  renderItem,
  keyExtractor,
  itemSeparatorComponent,
  expanded = false,
  arrowImage = foldArrowImages.icArrowDown,
  arrowStyle = styles.arrow,
}: Props<Item>) => {
  const [isOpen, setOpen] = useState(expanded);
  // Hidden rows are removed. Otherwise the Tab key would still reach them.
  const [isDrawn, setDrawn] = useState(expanded);
  const [isToggled, setToggled] = useState(false);
  const [headHeight, setHeadHeight] = useState(0);
  const [itemsHeight, setItemsHeight] = useState(0);
  const [turn] = useState(() => new Animated.Value(0));
  const [height] = useState(() => new Animated.Value(ListItem.Height.Settings));

  useEffect(() => {
    animate(turn, { toValue: Number(isOpen), duration: 200, useNativeDriver: true }).start();
  }, [isOpen, turn]);
  // The height is animated only after a press, so that nothing moves while the screen opens.
  const hasHeight = isToggled || (headHeight > 0 && (itemsHeight > 0 || !isOpen));
  useLayoutEffect(() => {
    if (!headHeight) return;
    const toValue = headHeight + (isOpen ? itemsHeight : 0);
    if (!isToggled) return height.setValue(toValue);
    spring(height, { toValue, useNativeDriver: false }).start(({ finished }) => {
      if (finished) setDrawn(isOpen);
    });
  }, [height, headHeight, isOpen, isToggled, itemsHeight]);

  const toggle = () => {
    setOpen(!isOpen);
    setDrawn(true);
    setToggled(true);
  };
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });

  return (
    <Animated.View style={[styles.menu, hasHeight && { height }]}>
      <View onLayout={({ nativeEvent }) => setHeadHeight(nativeEvent.layout.height)}>
        <ListTouchable
          accessibilityState={{ expanded: isOpen }}
          onPress={toggle}
          testID={getTestID(TEST_ID.EXPANDABLE_MENU.ITEM, title)}
        >
          <ListItem size={ListItem.Size.Settings}>
            <View style={styles.head}>
              <RowLabel numberOfLines={1} style={[styles.title, titleStyle]}>
                {title}
              </RowLabel>
              <View style={styles.end}>
                <Animated.Image source={arrowImage} style={[arrowStyle as ImageStyle, { transform: [{ rotate }] }]} />
              </View>
            </View>
          </ListItem>
        </ListTouchable>
      </View>
      {isDrawn && (
        <View onLayout={({ nativeEvent }) => setItemsHeight(nativeEvent.layout.height)}>
          {data.map((item, index) => (
            <Fragment key={keyExtractor(item)}>
              {renderItem({ item })}
              {index < data.length - 1 && itemSeparatorComponent}
            </Fragment>
          ))}
        </View>
      )}
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  menu: { overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 4, fontSize: 17, fontWeight: '500', color: colorTable.colors.black },
  end: { flex: 1, alignItems: 'flex-end' },
  arrow: { width: 14, height: 7, tintColor: colorTable.colors.gray },
});
