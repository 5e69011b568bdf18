/*
 * Draws the "More" item and tells the header around it when it appears and disappears, so that the
 * header can move its right side to the edge.
 */
import { useContext, useEffect } from 'react';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { MoreButtonContext } from '@/ui/navbar/headerContext';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem, type NavbarItemProps } from '@/ui/navbar/NavbarItem';

type Props = Omit<NavbarItemProps, 'icon'> & { disabled?: boolean };

export const MoreButton = ({ disabled, ...rest }: Props) => {
  const reportShown = useContext(MoreButtonContext);
  useEffect(() => {
    // The cleanup must report false, or the items would stay at the edge after the button is gone.
    reportShown(true);
    return () => reportShown(false);
  }, [reportShown]);
  return (
    <NavbarItem
      accessibilityLabel="More"
      {...rest}
      disableInteraction={disabled}
      icon={navbarImages.more}
      testID={TEST_ID.NAV_BAR.MORE}
    />
  );
};
