import { type ReactNode, useRef } from 'react';
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native';
import { ScrollView } from 'react-native-gesture-handler';
import { SHEET_ITEM_HEIGHT } from '@/ui/sheets/base/SheetItem';

type Props = {
  /** -1 if no option is selected. */
  selectedIndex: number;
  children: readonly ReactNode[];
};

/** The rows of an option menu. If there are too many, they scroll, and start with the selected one in the middle. */
export const Options = ({ selectedIndex, children }: Props) => {
  const list = useRef<ScrollView>(null);
  const { height } = useWindowDimensions();
  // If the rows don't scroll, the user can drag the whole menu down.
  if (children.length * SHEET_ITEM_HEIGHT < height / 2) return children;
  const showSelected = ({ nativeEvent }: LayoutChangeEvent) => {
    const middle = (selectedIndex + 0.5) * SHEET_ITEM_HEIGHT;
    list.current?.scrollTo({ y: middle - nativeEvent.layout.height / 2, animated: false });
  };
  return (
    <ScrollView ref={list} alwaysBounceVertical={false} onLayout={showSelected} style={{ flexGrow: 0 }}>
      {children}
    </ScrollView>
  );
};
