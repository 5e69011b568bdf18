import { type GestureResponderEvent, Image, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import {
  ClientMenuButton,
  type ClientMenuButtonProps,
} from '@/feature/people/clients/components/session/ClientMenuButton';
import { switchIntoImages } from '@/feature/people/clients/components/session/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  itemId: number;
  icon?: string;
  itemText: string;
  itemTitle: string;
  itemTextStyle?: StyleProp<TextStyle>;
  isSelected: boolean;
  handleItemPress: (itemId: number, isSelected: boolean, event: GestureResponderEvent) => void;
  /** Shows a button that removes the row from the drawer. */
  close?: boolean;
  handleClosePress?: (event: GestureResponderEvent) => void;
  showBadgeIcon?: boolean;
  unreadCount?: number;
  additionalItems?: ClientMenuButtonProps[];
  testID?: string;
};

/** The drawer's row for an account in which the trainer can work. */
export const MenuItem = ({
  itemId,
  icon,
  itemText,
  itemTitle,
  itemTextStyle,
  isSelected,
  handleItemPress,
  close = false,
  handleClosePress,
  showBadgeIcon = false,
  unreadCount = 0,
  additionalItems = [],
  testID,
}: Props) => {
  const linkColor = getButtonLinkTextColor(useTheme());
  return (
    <View>
      <View style={[styles.item, isSelected && { borderLeftColor: linkColor }]}>
        <Touchable
          accessibilityState={{ selected: isSelected }}
          onPress={(event) => handleItemPress(itemId, isSelected, event)}
          style={[styles.person, close && styles.besideClose]}
          testID={getTestID(testID)}
        >
          <ProfilePicture
            profileIconUrl={icon}
            showBadgeIcon={showBadgeIcon && unreadCount > 0}
            size={ProfilePicture.Size.ExtraMedium}
            unreadCount={unreadCount}
          />
          <View style={styles.texts}>
            <AnimatedLabel numberOfLines={1} style={[styles.name, itemTextStyle]}>
              {itemText}
            </AnimatedLabel>
            <AnimatedLabel numberOfLines={1} style={styles.title}>
              {itemTitle}
            </AnimatedLabel>
          </View>
        </Touchable>
        {additionalItems.length > 0 && (
          <View style={styles.buttons}>
            {additionalItems.map((item) => (
              <ClientMenuButton {...item} key={`drawer-additional-item-${item.title}`} />
            ))}
          </View>
        )}
        {close && (
          <Touchable
            accessibilityLabel={strings.session.closeClient}
            hitSlop={{ top: 8, right: 16, bottom: 16, left: 16 }}
            onPress={handleClosePress}
            style={styles.close}
            testID={getTestID(TEST_ID.SWITCH_INTO.CLOSE)}
          >
            <Image source={switchIntoImages.close} style={styles.cross} />
          </Touchable>
        )}
      </View>
      <ListDivider />
    </View>
  );
};

const { dark, gray } = colorTable.colors;

const styles = StyleSheet.create({
  item: { paddingVertical: 16, borderLeftWidth: 8, borderLeftColor: 'transparent' },
  person: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  besideClose: { marginRight: 40 },
  texts: { flex: 1, marginLeft: 12 },
  name: { fontSize: 19, fontWeight: 'bold', color: dark },
  title: { marginTop: 2, fontSize: 15, color: gray },
  buttons: { alignItems: 'center', paddingRight: 8 },
  close: { position: 'absolute', top: 32, right: 16 },
  cross: { width: 14, height: 14, tintColor: gray },
});
