/*
 * Shows the running call while the shared room state is connected or disconnecting, and renders
 * nothing in the other states. A press on the participants' grid or on the local view puts the
 * controls over the whole room, and a press on the overlay takes them away again. Whether they are
 * visible is known only here, while the room state is shared with the code that handles the room's
 * events.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ControlButtonsContainer } from '@/feature/community/videoCall/components/controls/ControlButtonsContainer';
import { Overlay } from '@/feature/community/videoCall/components/controls/Overlay';
import { RoomStatusBar } from '@/feature/community/videoCall/components/controls/RoomStatusBar';
import { GroupParticipantsGrid } from '@/feature/community/videoCall/components/grid/GroupParticipantsGrid';
import { LocalParticipantView } from '@/feature/community/videoCall/components/room/LocalParticipantView';
import { useVideoInBackground } from '@/feature/community/videoCall/components/room/useVideoInBackground';
import { VideoCallLoader } from '@/feature/community/videoCall/components/VideoCallLoader';
import { RoomState } from '@/feature/community/videoCall/types';
import { useRoomState } from '@/feature/community/videoCall/videoRoomContext';
import { holdRestart } from '@/platform/restart/holdRestart';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const Room = ({ isLeaving }: { isLeaving: boolean }) => {
  const [hasControls, setControls] = useState(false);
  const showController = () => setControls(true);
  const hideController = () => setControls(false);
  useVideoInBackground();
  // The empty list makes React call `holdRestart` once after mounting. What it returns becomes the
  // cleanup of the effect, which React runs at unmount.
  useEffect(holdRestart, []);
  return (
    <SafeAreaView edges={['bottom']} style={styles.room} testID={getTestID(TEST_ID.VIDEO_CALL.VIDEO_ROOM_VIEW)}>
      <View style={styles.room}>
        <GroupParticipantsGrid onPress={showController} />
        <LocalParticipantView onPress={showController} />
        {hasControls && (
          <View style={StyleSheet.absoluteFill}>
            <Overlay onPress={hideController}>
              <ControlButtonsContainer />
            </Overlay>
          </View>
        )}
        <VideoCallLoader inProgress={isLeaving} />
        <RoomStatusBar />
      </View>
    </SafeAreaView>
  );
};

/** The running call. */
export const VideoRoom = () => {
  const [roomState] = useRoomState();
  const isLeaving = roomState === RoomState.Disconnecting;
  // Both states render the same `Room` element. So it stays mounted when a connected call starts
  // to disconnect: the controls remain as they are and the effects don't run again, only the
  // loader is told about the change.
  return isLeaving || roomState === RoomState.Connected ? <Room isLeaving={isLeaving} /> : null;
};

const styles = StyleSheet.create({ room: { flex: 1 } });
