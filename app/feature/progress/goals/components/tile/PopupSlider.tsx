import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PickerWrapper } from '@/ui/pickers/PickerWrapper';
import { Slider } from '@/ui/slider/Slider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  visible?: boolean;
  /** In percent. */
  value?: number;
  title?: string;
  onSave?: (value: number) => void;
  onCancel?: () => void;
  saveButtonText?: string;
  cancelButtonText?: string;
  durationIn?: number;
  durationOut?: number;
};

/** A dialog with a slider for a percentage. It keeps the chosen percentage after it was cancelled, until `value` changes. */
export const PopupSlider = ({
  visible = false,
  value = 0,
  title = 'Value',
  onSave,
  onCancel,
  saveButtonText = 'Apply',
  cancelButtonText = 'Cancel',
  ...durations
}: Props) => {
  const [{ given, picked }, setPicked] = useState({ given: value, picked: value });
  if (given !== value) setPicked({ given: value, picked: value });
  return (
    <PickerWrapper
      {...durations}
      cancelButtonText={cancelButtonText}
      onCancel={() => onCancel?.()}
      onSave={() => onSave?.(picked)}
      saveButtonText={saveButtonText}
      visible={visible}
    >
      <View style={styles.content}>
        <AnimatedLabel numberOfLines={2} style={styles.title}>
          {title}
        </AnimatedLabel>
        <AnimatedLabel style={styles.value}>{picked || 0}%</AnimatedLabel>
        <Slider
          accessibilityLabel={title}
          maximumValue={100}
          minimumValue={0}
          onValueChange={(moved) => setPicked({ given: value, picked: moved })}
          step={1}
          value={picked}
        />
      </View>
    </PickerWrapper>
  );
};

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: 16, padding: 24, paddingTop: 8 },
  title: { fontSize: 17, fontWeight: '500', textAlign: 'center' },
  value: { fontSize: 28, textAlign: 'center' },
});
