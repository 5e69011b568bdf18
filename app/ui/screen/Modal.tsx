import { useContext, useState } from 'react';
import { type ModalProps, Modal as PlatformModal } from 'react-native';
import { backButton } from '@/platform/backButton/backButton';
import { isMotionReduced } from '@/platform/motion/motion';
import { system } from '@/platform/system/system';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { Ground } from '@/ui/screen/Ground';
import { OwnLists } from '@/ui/screen/OwnLists';
import { FloatingRoom, IsScrolled } from '@/ui/screen/useScroller';
import { HasKeyboard, HostsContext, ModalContext, useModal, useWindow } from '@/ui/screen/windows';

type Props = Omit<ModalProps, 'onRequestClose'> & { onRequestClose?: () => void };

/** Android lets a new window open the keyboard only after this time, in milliseconds. */
const KEYBOARD_WAITS = 100;

type WindowProps = Omit<Props, 'visible'> & { place: ReturnType<typeof useWindow> };

const Window = ({ place, children, onRequestClose, onShow, animationType, ...rest }: WindowProps) => {
  const visible = place.isStanding;
  const [hasKeyboard, setHasKeyboard] = useState(!system.isAndroid);
  if (!visible && hasKeyboard && system.isAndroid) setHasKeyboard(false);
  // Most windows never open. So their content is rendered only after the first opening, and stays while the window closes.
  const [wasOpen, setWasOpen] = useState(visible);
  if (visible && !wasOpen) setWasOpen(true);
  if (!visible && !wasOpen) return null;
  const onBack = () => {
    onRequestClose?.();
    return true;
  };
  return (
    <PlatformModal
      {...rest}
      visible={visible}
      animationType={isMotionReduced() ? 'none' : animationType}
      // Android reports the back button only to this modal. But a menu or a sheet that is open inside the modal must close
      // first. So the press is passed to the app's `backButton`, which asks the newest component first.
      onRequestClose={system.isAndroid ? backButton.press : onRequestClose}
      onShow={(event) => {
        place.onShow();
        onShow?.(event);
        if (system.isAndroid) setTimeout(() => setHasKeyboard(true), KEYBOARD_WAITS);
      }}
    >
      <Ground>
        <BackHardwareHandler onBack={onBack} />
        <OwnLists>
          <FloatingRoom value={0}>
            <IsScrolled value={false}>
              <HasKeyboard value={hasKeyboard}>{children}</HasKeyboard>
            </IsScrolled>
          </FloatingRoom>
        </OwnLists>
      </Ground>
    </PlatformModal>
  );
};

/** A window above the app for a dialog. No other window opens from it. */
export const DialogWindow = ({ visible = true, ...rest }: Props) => (
  <Window {...rest} place={useWindow(visible, rest.animationType)} />
);

/** A window above the app. Menus, pickers, sheets, hints and confirmations open in it as they do in the app's own window. */
export const Modal = ({ children, visible = true, ...rest }: Props) => {
  const place = useWindow(visible, rest.animationType);
  useModal(place.window, visible && place.isStanding);
  const Hosts = useContext(HostsContext);
  return (
    <ModalContext value={place.window}>
      <Window {...rest} place={place}>
        <Hosts>{children}</Hosts>
      </Window>
    </ModalContext>
  );
};
