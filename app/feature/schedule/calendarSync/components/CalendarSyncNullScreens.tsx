/*
 * Shows a full-screen notice in place of the list of calendars, either because access is not
 * permitted or because there are no results. Both components choose between two designs by the
 * feature flag `allowTotalRedesign`, and only the one about the permission offers a button.
 */
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { openSettings } from '@/platform/permissions/permissions';
import { nullScreenPictures } from '@/ui/nullScreen/images';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';

const { calendarSyncNoPermission, calendarSyncNoResults } = strings.nullScreen;

/**
 * Opening the settings can fail. The error is caught here and shown as an alert, so callers can
 * use this directly as a press handler without handling a rejected promise.
 */
const openAppSettings = () =>
  openSettings().catch(() =>
    alert.show({
      title: strings.dialogs.error,
      message: strings.moreMenu.syncAppointment.calendarAccessErrorMessage,
    }),
  );

/**
 * Both designs get the same handler, so the flag changes the looks but not what the button does.
 */
export const CalendarSyncNoPermissionNullScreen = () =>
  useFeatureFlags().allowTotalRedesign ? (
    <XolNullScreen
      buttonText={calendarSyncNoPermission.button}
      description={calendarSyncNoPermission.description}
      icon={nullScreenPictures.calendarSyncNoPermission}
      iconStyle={styles.picture}
      onButtonPress={openAppSettings}
      title={calendarSyncNoPermission.title}
    />
  ) : (
    <NullScreen onRetry={openAppSettings} type={NullScreen.Type.CalendarSyncNoPermission} />
  );

export const CalendarSyncNoResultNullScreen = () =>
  useFeatureFlags().allowTotalRedesign ? (
    <XolNullScreen
      description={calendarSyncNoResults.description}
      icon={nullScreenPictures.calendarSyncNoResults}
      iconStyle={styles.picture}
      title={calendarSyncNoResults.title}
    />
  ) : (
    <NullScreen type={NullScreen.Type.CalendarSyncNoResults} />
  );

const styles = StyleSheet.create({ picture: { width: 160, height: 140 } });
