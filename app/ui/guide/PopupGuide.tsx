/*
 * Lays out a hint's icon and text in a row, with a single button below them. The text, label and
 * icon come from a `GuideStep`, and a press only calls `onPressHandler`, so moving to another
 * bubble is up to the parent.
 */
import { isValidElement } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { PureButton } from '@/ui/buttons/PureButton';
import type { GuideStep } from '@/ui/guide/types/guide';
import { getTestID } from '@/ui/kit/testID/testID';
import { getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import { useTitleID } from '@/ui/screen/Cover';
import { BreakPoint } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = Pick<GuideStep, 'text' | 'buttonLabel' | 'icon'> & { onPressHandler: () => void; testID?: string };

/** The content of a hint's bubble. */
export const PopupGuide = ({ text, buttonLabel, icon, onPressHandler, testID }: Props) => {
  const color = getButtonTextColor(useTheme());
  const window = useWindowDimensions();
  // The bubble takes 70% of the window, and stops growing once the window is wider than the
  // breakpoint. With a breakpoint above 375, a window that is 375 wide gives floor(262.5) = 262.
  const width = Math.floor(0.7 * Math.min(window.width, BreakPoint.LG));
  // An icon is either an image source or a finished React element. An element is drawn as it is,
  // without the tint, and gets 8 more units of space before the text.
  const isDrawn = isValidElement(icon);
  // Rendered only if the icon isn't an element, which is what makes the cast valid. Without an
  // icon the box around it stays empty but keeps its 20 by 20 size, so the text doesn't move.
  const picture = icon && <Image source={icon as ImageSourcePropType} style={[styles.icon, { tintColor: color }]} />;
  return (
    <View style={[styles.bubble, { width }]} testID={getTestID(testID)}>
      <View style={styles.row}>
        <View style={styles.icon}>{isDrawn ? icon : picture}</View>
        <AnimatedLabel nativeID={useTitleID()} style={[styles.text, { paddingLeft: isDrawn ? 24 : 16, color }]}>
          {text}
        </AnimatedLabel>
      </View>
      <View style={styles.buttons}>
        <PureButton
          onPress={onPressHandler}
          style={styles.button}
          text={buttonLabel}
          textColor={color}
          textSize={15}
          textWeight="bold"
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  bubble: { paddingTop: 16 },
  row: { flexDirection: 'row', paddingLeft: 16 },
  icon: { width: 20, height: 20 },
  text: { flex: 1, marginRight: 24, fontSize: 15 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end' },
  button: { paddingTop: 12, paddingBottom: 16, paddingHorizontal: 24 },
});
