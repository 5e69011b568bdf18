import { Image, StyleSheet, View } from 'react-native';
import { PlanType } from '@/common/programs/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { planTabImages } from '@/feature/training/programs/images';
import type { RenderedPhase } from '@/feature/training/programs/phaseRendering';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

type Props = {
  phase: RenderedPhase;
  onPress: (id: number) => void;
  /**
   * Opens the menu to change the phase. Not set for subscribed programs, because their phases can be changed only in
   * the master program.
   */
  onOptionsPress?: (phase: RenderedPhase) => void;
};

/** A phase that can be selected. Breaks can't be selected. */
export const PhaseRow = ({ phase, onPress, onOptionsPress }: Props) => {
  const { id, title, duration, isCurrent, isSelected, type } = phase;
  const { cp, scp } = useTypographyVariants();
  const color = getButtonLinkTextColor(useTheme());
  const isTimeOff = type === PlanType.TimeOff;
  const texts = (
    <ListItem size={ListItem.Size.Dynamic} transparent>
      <View style={styles.row}>
        {!isTimeOff && <Image source={planTabImages.phase} style={styles.icon} />}
        <View style={styles.texts}>
          <ListTitle>{title}</ListTitle>
          <AnimatedLabel style={styles.dates} variant={cp}>
            {duration}
          </AnimatedLabel>
        </View>
        {isCurrent && (
          <AnimatedLabel style={[styles.current, { borderColor: color, color }]} variant={scp}>
            {strings.phase.current}
          </AnimatedLabel>
        )}
      </View>
    </ListItem>
  );
  return (
    <View style={[styles.phase, isTimeOff && styles.timeOff]}>
      <View style={styles.touchable}>
        {isTimeOff ? (
          texts
        ) : (
          <ListTouchable accessibilityState={{ selected: isSelected }} onPress={() => onPress(id)}>
            {texts}
          </ListTouchable>
        )}
      </View>
      {isSelected && <View style={[styles.bar, { backgroundColor: color }]} />}
      {onOptionsPress && (
        <ImageButton
          accessibilityLabel={strings.phase.options(title)}
          hitSlop={12}
          icon={planTabImages.options}
          onPress={() => onOptionsPress(phase)}
          style={styles.options}
          testID={getTestID(TEST_ID.PHASE_LIST.PHASE_MENU, title)}
        />
      )}
    </View>
  );
};

const { gray3, lightGray4, white } = colorTable.colors;

const styles = StyleSheet.create({
  phase: { flexDirection: 'row', alignItems: 'center', backgroundColor: white },
  timeOff: { backgroundColor: lightGray4 },
  touchable: { flex: 1 },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 28, height: 28, tintColor: gray3 },
  texts: { flex: 1 },
  dates: { color: gray3, fontSize: 13 },
  current: { paddingVertical: 2, paddingHorizontal: 8, borderWidth: 1, borderRadius: 10, fontSize: 12 },
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 5 },
  options: { width: 24, height: 24, marginRight: 12, tintColor: gray3 },
});
