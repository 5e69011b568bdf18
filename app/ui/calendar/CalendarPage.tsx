/*
 * Gives the calendar pages one shared way to be left. The cancel button and the device's back
 * button run the same function, which calls `onCancel` with `isCanceled`. The confirm button calls
 * just `onConfirm`, so the page that passes it has to save the selection and report the close
 * itself.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { Card } from '@/ui/form/Card';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/** How the user left a page of the calendar picker. */
export type PickerResult = { isCanceled?: boolean; isSaved?: boolean; isMoved?: boolean };
export type ClosePicker = (result: PickerResult) => void;

type Props = {
  title: string;
  headerStyle?: StyleProp<ViewStyle>;
  cancelText: string;
  /**
   * Pages also call this after a save or a move, with `isSaved` or `isMoved` in the result, so a
   * call doesn't mean that the user gave up.
   */
  onCancel: ClosePicker;
  confirmText: string;
  onConfirm: () => void;
  canConfirm?: boolean;
  children: ReactNode;
};

/** The layout of all pages of the calendar picker: a header with a cancel and a confirm button, and a card with the months. */
export const CalendarPage = ({
  title,
  headerStyle,
  cancelText,
  onCancel,
  confirmText,
  onConfirm,
  canConfirm = true,
  children,
}: Props) => {
  const cancel = () => onCancel({ isCanceled: true });
  const onBack = () => {
    cancel();
    // True is React Native's convention for a back press that has been handled. Without it, the
    // same press could also leave the screen.
    return true;
  };
  return (
    <SafeAreaView edges={['bottom']} style={styles.page}>
      <BackHardwareHandler onBack={onBack} />
      <Header
        {...buildHeaderProps({
          headerTitle: title,
          headerTitleStyle: styles.title,
          headerStyle,
          headerLeft: <NavbarText onPress={cancel} text={cancelText} />,
          headerRight: <PrimaryText disabled={!canConfirm} onPress={onConfirm} text={confirmText} />,
        })}
      />
      <Card>{children}</Card>
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colorTable.colors.white },
  title: { fontSize: 17 },
});
