import { useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { UnitsRecord } from '@/common/units/types';
import { convertDataForRequest, targetToEdit } from '@/common/workouts/cardioDistances';
import { getTargetDetailList } from '@/common/workouts/cardioTargets';
import { type TargetDetail, type TargetType, TargetTypes } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AnimatedBox, type AnimatedStyleBuilder } from '@/ui/dialogs/AnimatedBox';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renewedAtOpening } from '@/ui/pickers/target/renewedAtOpening';
import { TargetDistance } from '@/ui/pickers/target/TargetDistance';
import { TargetTextInput } from '@/ui/pickers/target/TargetTextInput';
import { TargetTime } from '@/ui/pickers/target/TargetTime';
import { ValuePickerContainer } from '@/ui/pickers/target/ValuePickerContainer';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { COMPLETE_WITH_NO_TARGET, DISTANCE_TYPE, NONE_TYPE, TIME_TYPE } = TargetTypes;

/** Returns the part of the target that belongs to this type. */
const pickValue = (type?: TargetType, { distance, distanceUnit, time, text }: Partial<TargetDetail> = {}) => {
  if (type === DISTANCE_TYPE) return distance ? { distance, distanceUnit } : undefined;
  if (type === TIME_TYPE) return time ? { time } : undefined;
  return text ? { text } : undefined;
};

const slideFrom =
  (from: number): AnimatedStyleBuilder =>
  (value) => ({ transform: [{ translateX: value.interpolate({ inputRange: [0, 1], outputRange: [from, 0] }) }] });

const MenuItem = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.item} testID={getTestID(TEST_ID.TARGETS.MENU_ITEM, text)}>
    <AnimatedLabel style={styles.itemText}>{text}</AnimatedLabel>
  </Touchable>
);

type Props = {
  visible: boolean;
  exerciseID: number;
  units: UnitsRecord;
  /** The current target. */
  targetDetail?: TargetDetail;
  title?: string;
  /** The activity is part of an interval workout. */
  isInterval?: boolean;
  isTrainer?: boolean;
  /** The day has passed. So the user can only mark the activity as complete. */
  isScheduledPast?: boolean;
  /** Adds an option that marks the activity as complete instead of setting a target. */
  onMarkAsComplete?: () => void;
  onApply: (target: TargetDetail) => void;
  onClose: () => void;
};

/** Lets the user select the type of an activity's target, and then its value. */
export const CardioTarget = renewedAtOpening(
  ({
    visible,
    exerciseID,
    units,
    targetDetail,
    title,
    isInterval = false,
    isTrainer,
    isScheduledPast = false,
    onMarkAsComplete,
    onApply,
    onClose,
  }: Props) => {
    const { width } = useWindowDimensions();
    // The current page. Without a `type` this is the menu, otherwise the panel of that type. `from` is the side from which the
    // page slides in.
    const [{ type, from }, setPage] = useState<{ type?: TargetType; from: number }>({ from: 0 });
    const [target, setTarget] = useState(targetDetail && targetToEdit(targetDetail, units, exerciseID));
    // If the user has entered a value for another type, such as a distance, the panel for times doesn't show it.
    const value = pickValue(type, target);

    const choose = (chosen: TargetType) => {
      if (chosen === NONE_TYPE) return onApply({ type: NONE_TYPE });
      if (chosen === COMPLETE_WITH_NO_TARGET) return onApply({ type: null });
      setPage({ type: chosen, from: width });
    };
    const goBack = () => setPage({ from: -width });
    const apply = () => onApply({ type, ...convertDataForRequest(value ?? {}, units, exerciseID) });

    const drawMenu = () => (
      <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={styles.menu}>
        {title && <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>}
        {getTargetDetailList({ exerciseID, isInterval, isTrainer, isScheduledPast }).map((choice) => (
          <MenuItem key={choice.type} onPress={() => choose(choice.type)} text={choice.title} />
        ))}
        {onMarkAsComplete && <MenuItem onPress={onMarkAsComplete} text={strings.trackerStrings.markAsComplete} />}
      </Pressable>
    );
    const drawPanel = () => {
      if (type === DISTANCE_TYPE) {
        const { unitDistance } = units;
        const update = (distance: number) => setTarget({ distance, distanceUnit: unitDistance });
        return (
          <TargetDistance distance={target?.distance} exerciseID={exerciseID} unit={unitDistance} update={update} />
        );
      }
      return type === TIME_TYPE ? (
        <TargetTime time={target?.time} update={(time) => setTarget({ time })} />
      ) : (
        <TargetTextInput text={target?.text} update={(text) => setTarget({ text })} withHint={!isInterval} />
      );
    };
    return (
      <ValuePickerContainer
        applyText={isScheduledPast ? strings.trackerStrings.markAsComplete : undefined}
        onApply={type && value ? apply : undefined}
        onClose={type ? goBack : onClose}
        showBack
        visible={visible}
      >
        {/* Closes the whole picker before a notification opens a screen. The container's `onClose` may only return to the menu. */}
        <BackHardwareHandler onCalledAway={onClose} />
        <AnimatedBox key={type} duration={350} style={styles.page} styleBuilder={slideFrom(from)} visible>
          {type ? <View style={styles.panel}>{drawPanel()}</View> : drawMenu()}
        </AnimatedBox>
      </ValuePickerContainer>
    );
  },
);

const { white, whiteInactive } = colorTable.colors;

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  menu: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingBottom: 60, paddingHorizontal: 24 },
  title: { marginBottom: 20, color: white, fontSize: 24, lineHeight: 32, textAlign: 'center' },
  item: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: 400,
    minHeight: 52,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: whiteInactive,
    borderRadius: 26,
  },
  itemText: { color: white, fontSize: 17, textAlign: 'center' },
  // The panel is at the top of the page, so that the keyboard doesn't cover it.
  panel: { alignItems: 'center', paddingTop: 48, paddingHorizontal: 24 },
});
