import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { lazyOrnament, WhileFetching } from '@/common/navigation/lazyScreen';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { SwipeAction } from '@/feature/schedule/calendar/components/SwipeAction';
import type { SwipeableConfig } from '@/feature/schedule/thingsToDo/useCalendarItemSwipeableConfig';
import { buttonIcons } from '@/ui/buttons/images';
import { closeOpenRow } from '@/ui/list/openRow';

/** Gestures come after the first drawing of the home: they are heavy. */
const SwipeableRow = lazyOrnament(() => import('@/ui/list/SwipeableRow'), 'SwipeableRow');

type Props = {
  config?: SwipeableConfig;
  disabled: boolean;
  /** What the card is called: each card has the same controls. */
  title: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The frame of a card. A swipe bares what can be done with it. */
export const CalendarCardSwipeable = ({ config, disabled, title, style, children }: Props) => {
  const { complete, delete: remove } = config ?? {};
  const closing = (act: () => void) => () => {
    closeOpenRow();
    act();
  };
  const actions = !disabled && (complete?.visible || remove?.visible) && (
    <>
      {complete?.visible && (
        <SwipeAction
          color={colorTable.colors.green5}
          disabled={complete.disabled}
          icon={buttonIcons.checkmark}
          onPress={closing(complete.onPress)}
          text={strings.calendar.complete}
          title={title}
        />
      )}
      {remove?.visible && (
        <SwipeAction
          color={colorTable.colors.delete}
          disabled={remove.disabled}
          icon={buttonIcons.delete}
          onPress={closing(remove.onPress)}
          text={strings.calendar.delete}
          title={title}
        />
      )}
    </>
  );
  return (
    <View onTouchStart={closeOpenRow} style={[styles.frame, style]}>
      {actions ? (
        <WhileFetching value={children}>
          <SwipeableRow actions={actions}>{children}</SwipeableRow>
        </WhileFetching>
      ) : (
        children
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  frame: {
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.gray[400],
    backgroundColor: colors.white,
  },
});
