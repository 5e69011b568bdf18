import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import type { IconDefinition } from '@/common/theme/types';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor, getButtonLinkTextDisabledColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const IDS = TEST_ID.DAY_NAVIGATION;

type ControlProps = { icon: IconDefinition; name: string; disabled?: boolean; testID: string; onPress: () => void };

const Control = ({ icon, name, disabled = false, testID, onPress }: ControlProps) => {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={name}
      disabled={disabled}
      hitSlop={4}
      onPress={onPress}
      style={styles.control}
      testID={getTestID(testID)}
    >
      <Icon color={disabled ? getButtonLinkTextDisabledColor(theme) : getButtonLinkTextColor(theme)} icon={icon} />
    </Touchable>
  );
};

type Props = {
  /** The name of the day, week or month that is shown. */
  title: string;
  titleStyles?: StyleProp<TextStyle>;
  onToday: () => void;
  isToday?: boolean;
  onBack: () => void;
  onForward: () => void;
  /** Disables the "back" button, because there is no earlier day, week or month. */
  disableInteractionLeft?: boolean;
  /** Disables the "forward" button, because there is no later day, week or month. */
  disableInteractionRight?: boolean;
};

/** A title with buttons for today, back and forward. The caller decides how far a step goes. */
export const DayNavigation = ({
  title,
  titleStyles,
  onToday,
  isToday,
  onBack,
  onForward,
  disableInteractionLeft,
  disableInteractionRight,
}: Props) => (
  <View style={styles.row}>
    <AnimatedLabel numberOfLines={1} style={[styles.title, titleStyles]} testID={IDS.DATE}>
      {title}
    </AnimatedLabel>
    <Control
      disabled={isToday}
      icon={icons.farCalendarDay}
      name={strings.thingsToDo.today}
      onPress={onToday}
      testID={IDS.TODAY}
    />
    <Control
      disabled={disableInteractionLeft}
      icon={icons.farChevronLeft}
      name={strings.thingsToDo.back}
      onPress={onBack}
      testID={IDS.BACK}
    />
    <Control
      disabled={disableInteractionRight}
      icon={icons.farChevronRight}
      name={strings.thingsToDo.forward}
      onPress={onForward}
      testID={IDS.FORWARD}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 15, color: colorTable.colors.gray3 },
  control: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
});
