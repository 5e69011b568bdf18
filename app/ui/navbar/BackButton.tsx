import { useLeaveScreen } from '@/common/navigation/useLeaveScreen';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem, type NavbarItemProps } from '@/ui/navbar/NavbarItem';

type Props = Partial<NavbarItemProps> & { disabled?: boolean; close?: boolean };

/** Leaves the screen. `onPress` replaces this action. */
export const BackButton = ({ close = false, disabled, onPress, ...rest }: Props) => {
  const leave = useLeaveScreen();
  return (
    <NavbarItem
      accessibilityLabel={close ? 'Close' : 'Back'}
      {...rest}
      onPress={onPress ?? leave}
      disableInteraction={disabled}
      icon={close ? navbarImages.close : navbarImages.backArrow}
      testID={TEST_ID.NAV_BAR.BACK}
    />
  );
};

export const CloseButton = (props: Omit<Props, 'close'>) => <BackButton {...props} close />;
