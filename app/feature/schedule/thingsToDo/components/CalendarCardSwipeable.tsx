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

/** The gesture code is large, so it is loaded after the first render of the home screen. */
const SwipeableRow = lazyOrnament(() => import('@/ui/list/SwipeableRow'), 'SwipeableRow');

type Props = {
  config?: SwipeableConfig;
  disabled: boolean;
  /** The title of the card. It is part of the button's label, because each card has the same buttons. */
  title: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The frame of a card. A swipe shows the actions behind it. */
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
