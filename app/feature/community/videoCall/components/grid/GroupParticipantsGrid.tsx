import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { AwaitedParticipants } from '@/feature/community/videoCall/components/grid/AwaitedParticipants';
import { GroupParticipantsGridLayout } from '@/feature/community/videoCall/components/grid/GroupParticipantsGridLayout';
import { PageToggle } from '@/feature/community/videoCall/components/grid/PageToggle';
import { formatParticipantsToGridData } from '@/feature/community/videoCall/components/grid/pages';
import { useVideoCallAppointment, useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { HorizontalPager, type PagerHandle } from '@/ui/tabs/HorizontalPager';

/** True if the organizer isn't in the call. Always false for the organizer. */
const useOrganizerLeft = () => {
  const { remoteParticipants } = useVideoRoom();
  const organizerID = useVideoCallAppointment()?.organizer?.userID;
  const ownID = useAppSelector((state) => User.id(state, true));
  return (
    organizerID !== ownID && !Object.values(remoteParticipants).some((one) => Number(one?.identity) === organizerID)
  );
};

/** Shows the other participants of the call, page by page. */
export const GroupParticipantsGrid = ({ onPress }: { onPress: () => void }) => {
  const { remoteParticipants, videoTracks } = useVideoRoom();
  const organizerID = useVideoCallAppointment()?.organizer?.userID;
  const isOrganizerLeft = useOrganizerLeft();
  const { width } = useWindowDimensions();
  const pager = useRef<PagerHandle>(null);
  const [settled, setSettled] = useState(0);

  const pages = formatParticipantsToGridData({
    remoteParticipants,
    videoTracks,
    organizerID: organizerID === undefined ? undefined : String(organizerID),
    isOrganizerLeft,
  });
  // If the current page is gone because its participants have left, shows the last page.
  const current = Math.max(0, Math.min(settled, pages.length - 1));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a rotation changes the width, so scroll to the same page again
  useEffect(() => pager.current?.scrollToIndex(current), [pages.length, width]);

  if (!pages.length) return <AwaitedParticipants onPress={onPress} />;
  return (
    <PageToggle
      onPressLeft={() => pager.current?.scrollToIndex(current - 1)}
      onPressRight={() => pager.current?.scrollToIndex(current + 1)}
      visibleLeft={current > 0}
      visibleRight={current < pages.length - 1}
    >
      <HorizontalPager
        controlRef={pager}
        data={pages}
        hidePageIndicator
        keyExtractor={({ index, isOrganizerLeft }) => `${index} ${isOrganizerLeft ?? false}`}
        onPageChange={setSettled}
        pageWidth={width}
        renderItem={({ item, index }) => (
          <Pressable accessible={false} onPress={onPress} style={styles.page} tabIndex={-1}>
            <GroupParticipantsGridLayout
              fullscreen={item.fullScreen}
              isOrganizerLeft={item.isOrganizerLeft}
              participants={item.participantIDs}
              visable={index === current}
            />
          </Pressable>
        )}
      />
    </PageToggle>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
