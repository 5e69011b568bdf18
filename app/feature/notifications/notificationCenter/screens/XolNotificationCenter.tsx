import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openNotificationActionSheet } from '@/feature/notifications/notificationCenter/components/NotificationActionSheet';
import { Notifications } from '@/feature/notifications/notificationCenter/components/Notifications';
import { notificationCenterImages as images } from '@/feature/notifications/notificationCenter/images';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarButton } from '@/ui/navbar/NavbarButton';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const texts = strings.notificationCenterStrings;

/** The notification centre in the redesigned look. Its views and actions are in a bottom sheet. */
export const XolNotificationCenter = () => {
  const view = useAppSelector(({ notificationCenterReducer }) => notificationCenterReducer.filter);
  return (
    <FeatureFlagAccessibility>
      <View style={[styles.screen, { backgroundColor: getAppBarColor(useTheme()) }]}>
        <Header
          {...buildHeaderProps({
            headerLeft: <BackButton />,
            headerTitle: texts.title,
            headerTitleReplaceable: false,
            headerRight: <NavbarButton onPress={() => openNotificationActionSheet()} text={texts.filterShort[view]} />,
          })}
        />
        <View style={styles.panel}>
          <Notifications
            renderEmpty={({ title, text }) => (
              <XolNullScreen description={text} icon={images.bell} style={styles.empty} title={title} />
            )}
          />
        </View>
      </View>
    </FeatureFlagAccessibility>
  );
};

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  panel: { flex: 1, overflow: 'hidden', backgroundColor: white, borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  empty: { backgroundColor: white },
});
