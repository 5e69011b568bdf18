import { useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { FloatingButton } from '@/feature/schedule/addMenu/components/FloatingButton';
import { Overlay } from '@/feature/schedule/addMenu/components/Overlay';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { openNewExercise } from '@/feature/training/exerciseLibrary/actions';
import { useExerciseVideo } from '@/feature/training/exerciseLibrary/edit/useExerciseVideo';
import { exerciseImages } from '@/feature/training/exerciseLibrary/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { AnimatedBox, zoom } from '@/ui/dialogs/AnimatedBox';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { getIconColor } from '@/ui/navbar/themeColorGetters';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Entry = { text: string; icon: ImageSourcePropType; onPress: () => void };

/** A menu with the three ways to create an exercise: with a new video, with an existing video, or without a video. */
export const AddExerciseMenu = () => {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const iconColor = getIconColor(useTheme());
  const [isOpen, setOpen] = useState(false);
  const { takeVideo, pickVideo, recorder } = useExerciseVideo((video) => dispatch(openNewExercise('', video)));
  const entries: Entry[] = [
    { text: strings.manageExercise.takeVideo, icon: exerciseImages.takeVideo, onPress: takeVideo },
    { text: strings.manageExercise.pickVideo, icon: exerciseImages.pickVideo, onPress: pickVideo },
    {
      text: strings.manageExercise.library.blank,
      icon: exerciseImages.blank,
      onPress: () => dispatch(openNewExercise('')),
    },
  ];
  return (
    <>
      <Overlay closeMenu={() => setOpen(false)} isButtonActivated={isOpen} />
      {isOpen && (
        <BackHardwareHandler
          onBack={() => {
            setOpen(false);
            return true;
          }}
        />
      )}
      <View style={[styles.corner, { bottom: bottom + 16 }]}>
        <AnimatedBox duration={200} style={styles.menu} styleBuilder={zoom} visible={isOpen}>
          {entries.map(({ text, icon, onPress }) => (
            <Touchable
              accessibilityRole="menuitem"
              key={text}
              onPress={() => {
                setOpen(false);
                onPress();
              }}
              style={styles.entry}
            >
              <Image source={icon} style={[styles.icon, { tintColor: iconColor }]} />
              <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
            </Touchable>
          ))}
        </AnimatedBox>
        <FloatingButton
          icon={isOpen ? exerciseImages.close : addMenuImages.plusIcon}
          label={isOpen ? strings.dialogs.close : strings.manageExercise.library.create}
          onPress={() => setOpen(!isOpen)}
          testID={TEST_ID.ADD_MENU.ADD}
        />
      </View>
      {recorder}
    </>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  corner: { position: 'absolute', right: 0, alignItems: 'flex-end', gap: 16, pointerEvents: 'box-none' },
  menu: { marginRight: 16, paddingVertical: 8, borderRadius: 12, backgroundColor: white, overflow: 'hidden' },
  entry: { flexDirection: 'row', alignItems: 'center', height: 52, gap: 16, paddingLeft: 16, paddingRight: 24 },
  icon: { width: 24, height: 24 },
  text: { color: dark, fontSize: 17 },
});
