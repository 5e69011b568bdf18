import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';
import { useTitleID } from '@/ui/screen/Cover';
import { EDGE } from '@/ui/screen/safeArea';
import { ActionSheetItem } from '@/ui/sheets/action/ActionSheetItem';
import { Options } from '@/ui/sheets/action/Options';
import type { ActionSheetRequest } from '@/ui/sheets/action/types';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, gray2, gray7, white } = colorTable.colors;

const ROOM_ABOVE = 44;

type Props = { request: ActionSheetRequest; choose: (index: number) => void };

/** The title and the options, in the usual form of the platform's own menus. */
export const Menu = memo(({ request, choose }: Props) => {
  const { title, options, cancelButtonIndex, selectedOptionIndex = -1 } = request;
  const isDark = useIsDark();
  const titleID = useTitleID();
  const { top } = useSafeAreaInsets();
  // The menu doesn't fill the whole height, so that the user can press above it to close it.
  const maxHeight = useWindowDimensions().height - top - ROOM_ABOVE;
  const background = { backgroundColor: isDark ? dark : white };

  const heading = !!title && (
    <>
      <AnimatedLabel
        accessibilityRole="header"
        nativeID={titleID}
        style={[styles.title, { color: isDark ? gray7 : gray2, textAlign: system.isAndroid ? 'left' : 'center' }]}
      >
        {title}
      </AnimatedLabel>
      <SheetDivider />
    </>
  );
  const rows = options.map((text, index) => (
    <ActionSheetItem
      // biome-ignore lint/suspicious/noArrayIndexKey: two options may have the same text.
      key={index}
      destructive={index === request.destructiveButtonIndex}
      disable={request.disabledButtonIndexes?.includes(index)}
      isSelected={index === selectedOptionIndex}
      leftIcon={request.leftIcons?.[index]}
      onPress={() => choose(index)}
      rightIcon={request.rightIcons?.[index]}
      text={text}
    />
  ));

  if (system.isAndroid) {
    return (
      <SafeAreaView edges={[EDGE.BOTTOM]} style={[styles.sheet, background, { maxHeight }]}>
        <View style={[styles.grabBar, { backgroundColor: gray7 }]} />
        {heading}
        <Options selectedIndex={selectedOptionIndex}>{rows}</Options>
      </SafeAreaView>
    );
  }
  // The cancel button stays visible below the other options, even if they have to scroll.
  const cancel = rows[cancelButtonIndex ?? -1];
  const others = rows.filter((row) => row !== cancel);
  return (
    <SafeAreaView edges={[EDGE.BOTTOM]} style={[styles.cards, { maxHeight }]}>
      <View style={[styles.card, styles.options, background]}>
        {heading}
        <Options selectedIndex={others.indexOf(rows[selectedOptionIndex])}>{others}</Options>
      </View>
      {cancel && <View style={[styles.card, background]}>{cancel}</View>}
    </SafeAreaView>
  );
});

const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, paddingVertical: 14, fontSize: 13, lineHeight: 18 },
  sheet: { paddingBottom: 8, borderTopLeftRadius: 28, borderTopRightRadius: 28, overflow: 'hidden' },
  grabBar: { alignSelf: 'center', width: 32, height: 4, marginVertical: 16, borderRadius: 2 },
  cards: { padding: 8, gap: 8 },
  card: { borderRadius: 14, overflow: 'hidden' },
  options: { flexShrink: 1 },
});
