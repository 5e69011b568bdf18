/*
 * Draws a count in a coloured box with round corners, or only the box if the count is 0. The type
 * picks a set of sizes, and the number of digits picks the width from it. Large counts are cut to
 * a short text.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The places where a badge is used. Each has its own size. */
export const BADGE_TYPE = {
  Messenger: 'messenger',
  UserGroups: 'userGroups',
  TalkingHead: 'talkingHead',
  NavBar: 'navBar',
  TabBar: 'tabBar',
  Filter: 'filter',
} as const;
export type BadgeType = (typeof BADGE_TYPE)[keyof typeof BADGE_TYPE];

type Shape = {
  /** The widths for no digits, one, two, and three or more digits. */
  widths: [number, number, number, number];
  height: number;
  radius: number;
  fontSize: number;
};
const regular: Shape = { widths: [18, 18, 18, 28], height: 18, radius: 12, fontSize: 10 };
/**
 * A dot of this shape is 10 by 10, because `Badge` lowers the height of 14 to the width.
 */
const flat: Shape = { widths: [10, 18, 24, 28], height: 14, radius: 22, fontSize: 10 };
const shapes: Record<BadgeType, Shape> = {
  messenger: regular,
  talkingHead: regular,
  filter: regular,
  navBar: flat,
  tabBar: flat,
  userGroups: { widths: [26, 26, 44, 54], height: 26, radius: 32, fontSize: 18 },
};

export type BadgeProps = {
  /** Without a count the badge is a dot. */
  count?: number;
  type?: BadgeType;
  color?: string;
  backgroundColor?: string;
  borderColor?: string;
};

export const Badge = ({
  count = 0,
  type = BADGE_TYPE.Messenger,
  color = colorTable.colors.white,
  backgroundColor = colorTable.colors.red,
  borderColor,
}: BadgeProps) => {
  const { widths, height, radius, fontSize } = shapes[type];
  // The index is the number of digits, at most 3: 42 takes `widths[2]`, and 12345 takes
  // `widths[3]`. Zero is tested first, because its text has one digit too and would get the width
  // of a number.
  const width = widths[count ? Math.min(String(count).length, 3) : 0];
  // A badge without a count is a circle.
  const shape = { width, height: Math.min(width, height), borderRadius: radius, backgroundColor };
  // `count > 0` gives false for 0, which renders nothing. The number 0 itself would be rendered as
  // text outside a text component.
  return (
    <View style={[styles.shape, shape, borderColor !== undefined && { borderWidth: 1, borderColor }]}>
      {count > 0 && (
        <AnimatedLabel
          style={[styles.count, { color, fontSize }]}
          testID={getTestID(TEST_ID.BADGE.COUNT, shown(count))}
        >
          {shown(count)}
        </AnimatedLabel>
      )}
    </View>
  );
};
Badge.Type = BADGE_TYPE;

/**
 * 999 is still shown in full, 1000 becomes "999+".
 */
const shown = (count: number) => (count > 999 ? '999+' : String(count));

const styles = StyleSheet.create({
  shape: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  count: { textAlign: 'center' },
});
