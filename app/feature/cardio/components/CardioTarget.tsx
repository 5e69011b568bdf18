import { useState } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import type { UnitsRecord } from '@/common/units/types';
import { strings } from '@/core/strings/strings';
import { convertDataForRequest } from '@/feature/cardio/cardioTexts';
import { TargetDistance, TargetTextInput, TargetTime } from '@/feature/cardio/components/TargetPanels';
import { getTargetChoices } from '@/feature/cardio/targetChoices';
import { CardioTargetType, type CardioTarget as Target } from '@/feature/cardio/types';
import { PureButton } from '@/ui/buttons/PureButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { navbarImages } from '@/ui/navbar/images';
import { Modal } from '@/ui/screen/Modal';
import { getTestID, TEST_ID } from '@/ui/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { DISTANCE_TYPE, NONE_TYPE, TIME_TYPE } = CardioTargetType;
const texts = strings.cardio;

const MenuItem = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.item} testID={getTestID(TEST_ID.TARGETS.MENU_ITEM, text)}>
    <AnimatedLabel style={styles.itemText}>{text}</AnimatedLabel>
  </Touchable>
);

type Props = {
  exerciseID: number;
  units: UnitsRecord;
  title?: string;
  isTrainer?: boolean;
  /** The day has passed: the activity can only have been done. */
  isScheduledPast?: boolean;
  /** Offers to tick the activity off in place of a target. */
  onMarkAsComplete?: () => void;
  onApply: (target: Target) => void;
  onClose: () => void;
};

/** Lets the user choose what an activity is to reach, and how much of it. */
export const CardioTarget = ({
  exerciseID,
  units,
  title,
  isTrainer,
  isScheduledPast = false,
  onMarkAsComplete,
  onApply,
  onClose,
}: Props) => {
  const [type, setType] = useState<number>();
  const [target, setTarget] = useState<Target>({});
  const isFilled = Boolean(target.distance || target.time || target.text);
  const goBack = () => {
    if (type === undefined) return onClose();
    setType(undefined);
    setTarget({});
  };
  const applyNone = () => onApply({ type: NONE_TYPE });

  const drawMenu = () => (
    <Pressable accessible={false} onPress={onClose} style={styles.menu}>
      {title && <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>}
      {getTargetChoices(exerciseID, isTrainer).map((choice) => (
        <MenuItem key={choice.type} onPress={() => setType(choice.type)} text={choice.title} />
      ))}
      {isScheduledPast && <MenuItem onPress={applyNone} text={texts.completeNoTarget} />}
      <MenuItem onPress={applyNone} text={texts.none} />
      {onMarkAsComplete && <MenuItem onPress={onMarkAsComplete} text={strings.trackerStrings.markAsComplete} />}
    </Pressable>
  );
  const drawPanel = () => {
    if (type === DISTANCE_TYPE) {
      return <TargetDistance exerciseID={exerciseID} unit={units.unitDistance} update={setTarget} />;
    }
    return type === TIME_TYPE ? <TargetTime update={setTarget} /> : <TargetTextInput update={setTarget} />;
  };
  return (
    <Modal animationType="fade" onRequestClose={goBack} transparent>
      <SafeAreaView edges={['top', 'bottom']} style={styles.frame}>
        <View style={styles.header}>
          <Touchable
            accessibilityLabel={strings.addMenu.back}
            hitSlop={12}
            onPress={goBack}
            testID={getTestID(TEST_ID.VALUE_PICKER.CLOSE)}
          >
            <Image source={navbarImages.backArrow} style={styles.back} />
          </Touchable>
          {type !== undefined && isFilled && (
            <PureButton
              onPress={() => onApply({ type, ...convertDataForRequest(target, units, exerciseID) })}
              testID={TEST_ID.VALUE_PICKER.APPLY}
              text={isScheduledPast ? strings.trackerStrings.markAsComplete : strings.trackerStrings.saveButton}
              textSize={17}
              textWeight="bold"
            />
          )}
        </View>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          {type === undefined ? drawMenu() : <View style={styles.panel}>{drawPanel()}</View>}
        </ScrollView>
      </SafeAreaView>
    </Modal>
  );
};

const { black1, white, whiteInactive } = colorTable.colors;

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: `${black1}F5` },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    paddingHorizontal: 16,
  },
  back: { width: 24, height: 24, tintColor: white },
  content: { flexGrow: 1 },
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
  // Above the keyboard.
  panel: { alignItems: 'center', paddingTop: 48, paddingHorizontal: 24 },
});
