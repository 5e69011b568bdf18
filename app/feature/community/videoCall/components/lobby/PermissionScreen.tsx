import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { CloseCall } from '@/feature/community/videoCall/components/CloseCall';
import { VideoCallLoader } from '@/feature/community/videoCall/components/VideoCallLoader';
import { type PermissionStatus, RESULTS } from '@/platform/permissions/types';
import { Header } from '@/ui/navbar/Header';

/** Covers the call until the user has granted access to the camera and the microphone. */
export const PermissionScreen = ({ permissionStatus }: { permissionStatus: PermissionStatus }) => {
  if (permissionStatus === RESULTS.GRANTED) return null;
  return (
    <View style={styles.cover}>
      <VideoCallLoader inProgress />
      <Header headerLeft={<CloseCall />} headerTransparent hideCenter />
    </View>
  );
};

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.gray8 },
});
