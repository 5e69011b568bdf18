import { type ModalProps, Modal as PlatformModal } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { system } from '@/platform/system/system';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Props = Omit<ModalProps, 'onRequestClose'> & { onRequestClose?: () => void };

/** From Android 15 on, apps draw under the status bar, and a modal that didn't would jump. */
const drawsUnderStatusBar = () => system.isAndroid && Number.parseInt(system.version, 10) >= 15;

/** A window above the app. What is in it has its safe-area insets from the first moment. */
export const Modal = ({ children, onRequestClose, ...rest }: Props) => {
  // Android asks the modal itself, but the browser knows nothing of it.
  const onBack = () => {
    onRequestClose?.();
    return true;
  };
  return (
    <PlatformModal statusBarTranslucent={drawsUnderStatusBar()} {...rest} onRequestClose={onRequestClose}>
      <BackHardwareHandler onBack={onBack} />
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
    </PlatformModal>
  );
};
