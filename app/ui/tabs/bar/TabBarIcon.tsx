import { createContext, useContext, useDeferredValue } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { NotificationBadge } from '@/ui/images/badges/NotificationBadge';
import { tabPictures } from '@/ui/tabs/bar/images';
import type { TabPictures, UnreadCount } from '@/ui/tabs/bar/types';

/** The name of the selected tab. The tab bar sets it. */
export const TabInFront = createContext<string | undefined>(undefined);

type Look = { focused: boolean; color: string };
type Props = Look & { size: number; tabName: string; waiting?: UnreadCount; pictures: TabPictures };

const Icon = ({ focused, color, size, tabName, waiting, pictures }: Props) => {
  // The bar draws two icons on top of each other: one for the selected tab, and one for the unselected tab. The hidden one is
  // rendered later, so that it doesn't delay the first screen.
  const isThere = useDeferredValue(true, (useContext(TabInFront) === tabName) === focused);
  if (!isThere) return null;
  return (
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

const ownPictures: Record<string, TabPictures | undefined> = tabPictures;

const iconOfSize =
  (size: number) =>
  (tabName: string, unreadCounts: UnreadCount[] = [], pictures: TabPictures = ownPictures[tabName] ?? {}) => {
    const waiting = unreadCounts.find(({ name }) => name === tabName);
    return (look: Look) => <Icon {...look} {...{ size, tabName, waiting, pictures }} />;
  };

/**
 * Returns a function that draws the icon of a tab, with its number of unread items. Tabs without an icon in `tabPictures` must
 * pass their own.
 */
export const TabBarIcon = iconOfSize(28);
/** Like `TabBarIcon`, but with smaller icons, for a tab bar with labels. */
export const TabBarIconReimagine = iconOfSize(24);

const styles = StyleSheet.create({ badge: { position: 'absolute', top: -4, left: '60%' } });
