import { Image, StyleSheet, View } from 'react-native';
import { NotificationBadge } from '@/ui/badges/NotificationBadge';
import { tabPictures } from '@/ui/tabBar/images';
import type { TabPictures, UnreadCount } from '@/ui/tabBar/types';

type Look = { focused: boolean; color: string };

const iconOfSize =
  (size: number) =>
  (tabName: string, unreadCounts: UnreadCount[] = [], pictures: TabPictures = tabPictures[tabName] ?? {}) => {
    const waiting = unreadCounts.find(({ name }) => name === tabName);
    return ({ focused, color }: Look) => (
      <View>
        <Image
          resizeMode="contain"
          source={focused ? pictures.focused : pictures.blurred}
          style={{ width: size, height: size, tintColor: color }}
        />
        {waiting?.unread && (
          <View style={styles.badge}>
            <NotificationBadge count={waiting.count} type={NotificationBadge.Type.TabBar} />
          </View>
        )}
      </View>
    );
  };

/** Draws a tab's icon, with what waits there. Other than the app's own tabs bring their pictures. */
export const TabBarIcon = iconOfSize(28);
/** The same for the bar that has labels. */
export const TabBarIconReimagine = iconOfSize(24);

const styles = StyleSheet.create({ badge: { position: 'absolute', top: -4, left: '60%' } });
