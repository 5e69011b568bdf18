/*
 * Offers one catalogue entry that puts a sheet's header above its content, outside of any real
 * sheet.
 */
import { View } from 'react-native';
import { buttonIcons } from '@/ui/buttons/images';
import type { CatalogueEntry } from '@/ui/catalogue/types';
import { XolActionSheetItem } from '@/ui/xolSheet/XolActionSheetItem';
import { XolSheetContent } from '@/ui/xolSheet/XolSheetContent';
import { XolSheetHeader } from '@/ui/xolSheet/XolSheetHeader';

/**
 * Each row shows another state: selected with an icon on the left, two icons on the right,
 * disabled, and destructive. The header's button does nothing when pressed.
 */
const Parts = () => (
  <View>
    <XolSheetHeader buttonPress={() => {}} buttonText="Done" title="Notifications" />
    <XolSheetContent>
      <XolActionSheetItem isSelected leftIcon={[buttonIcons.checkmark]} text="Mark as read" />
      <XolActionSheetItem rightIcon={[buttonIcons.calendar, buttonIcons.checkFilled]} text="Open in calendar" />
      <XolActionSheetItem disable text="Reply" />
      <XolActionSheetItem destructive leftIcon={[buttonIcons.delete]} text="Delete" />
    </XolSheetContent>
  </View>
);

export const entries: CatalogueEntry[] = [{ title: 'Club-branded parts', Component: Parts }];
