import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';
import { ActionSheetItem } from '@/ui/actionsheet/ActionSheetItem';
import type { ActionSheetRequest } from '@/ui/actionsheet/types';
import { EDGE } from '@/ui/screen/safeArea';
import { SheetDivider } from '@/ui/sheet/SheetDivider';
import { useIsDark } from '@/ui/sheet/useIsDark';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, gray2, gray7, white } = colorTable.colors;

type Props = { request: ActionSheetRequest; choose: (index: number) => void };

/** The title and the options, in the form that the phone gives its own menus. */
export const Menu = memo(({ request, choose }: Props) => {
  const { title, options, cancelButtonIndex } = request;
  const isDark = useIsDark();
  const background = { backgroundColor: isDark ? dark : white };

  const heading = !!title && (
    <>
      <AnimatedLabel
        style={[styles.title, { color: isDark ? gray7 : gray2, textAlign: system.isAndroid ? 'left' : 'center' }]}
      >
        {title}
      </AnimatedLabel>
      <SheetDivider />
    </>
  );
  const rows = options.map((text, index) => (
    <ActionSheetItem
      // biome-ignore lint/suspicious/noArrayIndexKey: two options may read the same.
      key={index}
      destructive={index === request.destructiveButtonIndex}
      disable={request.disabledButtonIndexes?.includes(index)}
      isSelected={index === request.selectedOptionIndex}
      leftIcon={request.leftIcons?.[index]}
      onPress={() => choose(index)}
      rightIcon={request.rightIcons?.[index]}
      text={text}
    />
  ));

  if (system.isAndroid) {
    return (
      <SafeAreaView edges={[EDGE.BOTTOM]} style={[styles.sheet, background]}>
        <View style={[styles.grabBar, { backgroundColor: gray7 }]} />
        {heading}
        {rows}
      </SafeAreaView>
    );
  }
  const cancel = rows[cancelButtonIndex ?? -1];
  return (
    <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.cards}>
      <View style={[styles.card, background]}>
        {heading}
        {rows.filter((row) => row !== cancel)}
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
});
