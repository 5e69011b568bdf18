import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { moveToToday, newMessageCompose, openClientFilter } from '@/common/navigation/headerEvents';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import { hasOwnNewNotifications } from '@/feature/notifications/notificationCenter/selectors';
import { appliedFilter, getFilterBadgeCount } from '@/feature/people/clients/selectors/clientList';
import { refreshCalendarTap } from '@/feature/schedule/calendar/actions';
import { FilterBadge } from '@/ui/images/badges/FilterBadge';
import { NotificationBadge } from '@/ui/images/badges/NotificationBadge';
import { navbarItemImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';

/** Places a badge on the corner of an item. Its border has the colour of the header. */
const OnItem = ({ place, children }: { place: ViewStyle; children: ReactNode }) => {
  const { backgroundColor } = useTheme().appBar;
  return (
    <View pointerEvents="none" style={[styles.badge, place, { borderColor: backgroundColor }]}>
      {children}
    </View>
  );
};

const ClientFilterItem = () => {
  const count = useAppSelector((state) => getFilterBadgeCount(appliedFilter(state)));
  return (
    <View>
      <NavbarItem accessibilityLabel="Filter" icon={navbarItemImages.btnFilter} onPress={openClientFilter} />
      {count > 0 && (
        <OnItem place={styles.count}>
          <FilterBadge count={count} />
        </OnItem>
      )}
    </View>
  );
};

const NotificationItem = () => {
  const dispatch = useDispatch();
  const hasNewNotifications = useAppSelector(hasOwnNewNotifications);
  return (
    <View>
      <NavbarItem
        accessibilityLabel="Notifications"
        icon={navbarItemImages.notificationBell}
        onPress={() => dispatch(openNotificationCenter())}
      />
      {hasNewNotifications && (
        <OnItem place={styles.dot}>
          <NotificationBadge type={NotificationBadge.Type.NavBar} />
        </OnItem>
      )}
    </View>
  );
};

const CalendarItems = () => {
  const dispatch = useDispatch();
  return (
    <View style={styles.items}>
      <NavbarItem
        accessibilityLabel="Refresh"
        icon={navbarItemImages.refresh}
        onPress={() => dispatch(refreshCalendarTap())}
      />
      <NavbarItem accessibilityLabel="Today" icon={navbarItemImages.calendarToday} onPress={moveToToday} />
    </View>
  );
};

/** The buttons on the right of the header, for the selected main tab. */
export const RightNavbarItems = () => {
  const tab = useNavigationListen(selectors.mainTabsFocusedName);
  switch (tab) {
    case 'Appts':
    case 'Calendar':
      return <CalendarItems />;
    case 'Clients':
      return <ClientFilterItem />;
    case 'Messenger':
      return (
        <NavbarItem accessibilityLabel="New message" icon={navbarItemImages.newMessage} onPress={newMessageCompose} />
      );
    case 'Dash':
    case 'Home':
    case 'Overview':
      return <NotificationItem />;
    default:
      return null;
  }
};

const styles = StyleSheet.create({
  items: { flexDirection: 'row' },
  badge: { position: 'absolute', borderWidth: 2, borderRadius: 12 },
  dot: { top: 6, right: 7 },
  count: { top: 1, right: -2 },
});
