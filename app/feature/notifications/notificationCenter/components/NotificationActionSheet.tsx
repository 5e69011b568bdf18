import { useCallback, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setNotificationFilter, setRead } from '@/feature/notifications/notificationCenter/actions';
import { notificationCenterImages as images } from '@/feature/notifications/notificationCenter/images';
import { views } from '@/feature/notifications/notificationCenter/notificationCenter';
import type { SheetHandle } from '@/ui/sheets/base/types';
import { createSheet } from '@/ui/sheets/createSheet';
import { XolActionSheetItem } from '@/ui/sheets/reimagine/XolActionSheetItem';
import { XolSheetBase } from '@/ui/sheets/reimagine/XolSheetBase';
import { XolSheetContent } from '@/ui/sheets/reimagine/XolSheetContent';
import { XolSheetHeader } from '@/ui/sheets/reimagine/XolSheetHeader';
import { useCreateSheet } from '@/ui/sheets/useCreateSheet';

const [channel, openNotificationActionSheet] = createSheet();

export { openNotificationActionSheet };

const texts = strings.notificationCenterStrings;

/** The menu of the redesigned notification centre. It selects which notifications are shown, and marks all as read. */
export const NotificationActionSheet = () => {
  const dispatch = useDispatch();
  const sheet = useRef<SheetHandle>(null);
  const view = useAppSelector(({ notificationCenterReducer }) => notificationCenterReducer.filter);
  const open = useCallback(() => sheet.current?.openSheet(), []);
  const close = useCallback(() => sheet.current?.closeSheet(), []);
  useCreateSheet(channel, open, close);

  const choose = (action: ReturnType<typeof setNotificationFilter | typeof setRead>) => () => {
    close();
    dispatch(action);
  };
  return (
    <XolSheetBase
      ref={sheet}
      renderContent={() => (
        <XolSheetContent>
          {Object.values(views).map(({ value }) => (
            <XolActionSheetItem
              key={value}
              isSelected={value === view}
              onPress={choose(setNotificationFilter(value))}
              rightIcon={value === view ? [images.checkMark] : undefined}
              text={texts.filter[value]}
            />
          ))}
          <XolActionSheetItem onPress={choose(setRead())} text={texts.markAllRead} />
        </XolSheetContent>
      )}
      renderHeader={() => <XolSheetHeader title={texts.title} />}
    />
  );
};
