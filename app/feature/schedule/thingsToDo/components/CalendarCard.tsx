import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import type { SubtitleSegment } from '@/feature/schedule/calendar/rows/types';
import { CalendarCardSwipeable } from '@/feature/schedule/thingsToDo/components/CalendarCardSwipeable';
import { CalendarItemSubtitle } from '@/feature/schedule/thingsToDo/components/CalendarItemSubtitle';
import { CalendarItemStatus } from '@/feature/schedule/thingsToDo/components/card/CalendarItemStatus';
import { CalendarItemTypeTag } from '@/feature/schedule/thingsToDo/components/card/CalendarItemTypeTag';
import type { SwipeableConfig } from '@/feature/schedule/thingsToDo/useCalendarItemSwipeableConfig';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title: string;
  subtitle?: string | SubtitleSegment[];
  /** The name of the item's type. */
  label?: string;
  tracked: boolean;
  /** The colour of the status mark. */
  colorPrimary: string;
  /** The colour of the background behind the type's name. */
  colorSecondary: string;
  /** Replaces the status mark. */
  statusIcon?: IconDefinition;
  swipeable?: boolean;
  swipeableConfig?: SwipeableConfig;
  onPress: () => void;
  testID?: string;
  children?: ReactNode;
};

/** The card of an item. */
export const CalendarCard = ({
  title,
  subtitle = '',
  label,
  tracked,
  colorPrimary,
  colorSecondary,
  statusIcon,
  swipeable = false,
  swipeableConfig,
  onPress,
  testID,
  children,
}: Props) => (
  <CalendarCardSwipeable config={swipeableConfig} disabled={!swipeable} title={title}>
    <Touchable activeOpacity={0.7} onPress={onPress} style={styles.card} testID={testID}>
      <View style={styles.head}>
        {statusIcon ? (
          <Icon color={colors.neutral[500]} icon={statusIcon} iconSize={IconSize.Medium} />
        ) : (
          <CalendarItemStatus color={colorPrimary} tracked={tracked} />
        )}
        <AnimatedLabel numberOfLines={1} style={styles.title}>
          {title}
        </AnimatedLabel>
        <Icon color={colors.neutral[400]} icon={icons.farChevronRight} iconSize={IconSize.ExtraSmall} />
      </View>
      {subtitle.length > 0 && (
        <View style={styles.below}>
          <CalendarItemSubtitle text={subtitle} />
        </View>
      )}
      {children}
      {!!label && (
        <View style={styles.below}>
          <CalendarItemTypeTag color={colorSecondary} label={label} />
        </View>
      )}
    </Touchable>
  </CalendarCardSwipeable>
);

const styles = StyleSheet.create({
  card: { gap: 8, padding: 14, backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 17, lineHeight: 21, color: colors.neutral[500] },
  // Leaves the width of the status mark free, so that these texts are aligned with the title.
  below: { marginLeft: 36 },
});
