/*
 * Shows the Xol header and action items together in the catalogue, without opening a sheet.
 */
import { View } from 'react-native';
import { buttonIcons } from '@/ui/buttons/images';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { XolActionSheetItem } from '@/ui/sheets/reimagine/XolActionSheetItem';
import { XolSheetContent } from '@/ui/sheets/reimagine/XolSheetContent';
import { XolSheetHeader } from '@/ui/sheets/reimagine/XolSheetHeader';

/**
 * Each row shows another variant: selected with a left icon, two right icons, disabled, and
 * destructive. The items get no press handlers, and the header button does nothing.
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
