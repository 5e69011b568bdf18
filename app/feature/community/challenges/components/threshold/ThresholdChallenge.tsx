import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { getChallengeAction, getParticipantOverviewAction } from '@/feature/community/challenges/actions';
import { InfoBanner } from '@/feature/community/challenges/components/InfoBanner';
import { calculateScale } from '@/feature/community/challenges/components/threshold/calculateScale';
import { getScene } from '@/feature/community/challenges/components/threshold/themes';
import { getChallengeOverview, getThresholdTheme } from '@/feature/community/challenges/selectors';
import { DEFAULT_PARTICIPANTS_TO_DISPLAY } from '@/feature/community/challenges/types';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { usePulled } from '@/ui/loading/usePulled';
import { ScrollView } from '@/ui/screen/ScrollView';

/** The camps would overlap in a lower scene. So the scene scrolls if the screen is lower than this. */
const MIN_HEIGHT = 380;

/** Shows how far the participants have come, in a landscape that fills the screen. */
export const ThresholdChallenge = ({ challenge }: { challenge: number }) => {
  const dispatch = useDispatch();
  const Scene = getScene(useAppSelector(getThresholdTheme(challenge)));
  const status = useAppSelector(getChallengeOverview(challenge))?.status.status;
  const [room, setRoom] = useState({ width: 0, height: 0 });
  const { isPulled, pull } = usePulled(status === Status.Loading, () => {
    dispatch(getChallengeAction(challenge));
    dispatch(
      getParticipantOverviewAction({ challengeID: challenge, participantsToDisplay: DEFAULT_PARTICIPANTS_TO_DISPLAY }),
    );
  });
  return (
    <View style={styles.column}>
      <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)} style={styles.scene}>
        <ScrollView
          contentContainerStyle={styles.content}
          refreshControl={<RefreshTintedControl onRefresh={pull} refreshing={isPulled} />}
        >
          {room.width > 0 && (
            <Scene
              challenge={challenge}
              height={Math.max(room.height, MIN_HEIGHT * calculateScale())}
              width={room.width}
            />
          )}
        </ScrollView>
      </View>
      <InfoBanner challenge={challenge} position="bottom" />
    </View>
  );
};

const styles = StyleSheet.create({
  column: { flex: 1 },
  scene: { flex: 1, overflow: 'hidden' },
  content: { maxWidth: '100%', paddingBottom: 0 },
});
