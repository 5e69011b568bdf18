import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { openNotificationFilterScreen, setRead } from '@/feature/notifications/notificationCenter/actions';
import { Notifications } from '@/feature/notifications/notificationCenter/components/Notifications';
import { notificationCenterImages as images } from '@/feature/notifications/notificationCenter/images';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { InfoBlock } from '@/ui/nullScreen/InfoBlock';

const texts = strings.notificationCenterStrings;

/** The notification centre in the classic look. */
export const NotificationCenter = () => {
  const dispatch = useDispatch();
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <BackButton />,
          headerTitle: texts.title,
          headerTitleReplaceable: false,
          headerRight: (
            <>
              <NavbarItem
                accessibilityLabel={texts.markAllRead}
                icon={images.markAllRead}
                onPress={() => dispatch(setRead())}
              />
              <NavbarItem
                accessibilityLabel="Filter"
                icon={navbarImages.filter}
                onPress={() => dispatch(openNotificationFilterScreen())}
              />
            </>
          ),
        })}
      />
      <Card>
        <Notifications
          renderEmpty={(empty) => (
            <InfoBlock {...empty}>
              <Image source={images.bell} style={styles.bell} />
            </InfoBlock>
          )}
        />
      </Card>
    </View>
  );
};

const { gray7, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  bell: { width: 64, height: 64, tintColor: gray7 },
});
