/*
 * Draws a pressable row with a picture or an icon and a text of up to two lines. It's generic in
 * the type of `id`, so a caller's handler gets back the same type that it passed in.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props<Id> = {
  id: Id;
  text?: string;
  icon?: ImageSourcePropType;
  /** Shown instead of the icon. */
  picture?: ReactNode;
  /**
   * Draws a filled circle with a shadow behind the icon. Without it, the icon or picture stands on
   * a plain frame of the same size.
   */
  circleColor?: string;
  testID?: string;
  onPress?: (id: Id) => void;
};

const MAX_LENGTH = 25;
/**
 * A text of 25 characters stays whole, while one of 26 becomes its first 25 characters and three
 * dots. The accessibility label still gets the full text.
 */
const shorten = (text: string) => (text.length > MAX_LENGTH ? `${text.slice(0, MAX_LENGTH)}...` : text);

/** A row in the pages of the menu. */
export const SubMenuRow = <Id,>({ id, text = '', icon, picture, circleColor, testID, onPress }: Props<Id>) => (
  <Touchable
    accessibilityLabel={text}
    onPress={() => onPress?.(id)}
    style={styles.row}
    testID={getTestID(testID, text)}
  >
    <View style={[styles.frame, circleColor && [styles.circle, { backgroundColor: circleColor }]]}>
      {picture ?? (icon && <Image source={icon} style={styles.icon} />)}
    </View>
    <AnimatedLabel numberOfLines={2} style={styles.text}>
      {shorten(text)}
    </AnimatedLabel>
  </Touchable>
);

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 16 },
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    height: 48,
    marginVertical: 8,
    marginHorizontal: 16,
  },
  circle: { borderRadius: 26, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.35)' },
  icon: { width: 30, height: 30, tintColor: white },
  text: { flex: 1, color: white, fontSize: 20, textAlign: 'right' },
});
