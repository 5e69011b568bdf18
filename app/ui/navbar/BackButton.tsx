import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem, type NavbarItemProps } from '@/ui/navbar/NavbarItem';

type Props = Partial<NavbarItemProps> & { disabled?: boolean; close?: boolean };

/** Leaves the screen, unless it is given something else to do. */
export const BackButton = ({ close = false, disabled, onPress, ...rest }: Props) => {
  const dispatch = useDispatch();
  return (
    <NavbarItem
      accessibilityLabel={close ? 'Close' : 'Back'}
      {...rest}
      onPress={onPress ?? (() => dispatch(navigateBack()))}
      disableInteraction={disabled}
      icon={close ? navbarImages.close : navbarImages.backArrow}
      testID={TEST_ID.NAV_BAR.BACK}
    />
  );
};

export const CloseButton = (props: Omit<Props, 'close'>) => <BackButton {...props} close />;
