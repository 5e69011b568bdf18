import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useAppSelector } from '@/core/store/select';
import { openChallengeScreen } from '@/feature/community/challenges/actions';
import { ChallengeTileNew } from '@/feature/community/challenges/components/tiles/ChallengeTileNew';
import { ChallengeTileOld } from '@/feature/community/challenges/components/tiles/ChallengeTileOld';
import { getChallengeListItem } from '@/feature/community/challenges/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/** The tile of one of the user's challenges, on the home screen. */
export const ChallengeTile = ({ challenge }: { challenge: number }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const record = useAppSelector(getChallengeListItem(challenge));
  if (!record) return null;
  const Tile = allowTotalRedesign ? ChallengeTileNew : ChallengeTileOld;
  return (
    <Touchable
      activeOpacity={allowTotalRedesign ? 0.7 : undefined}
      onPress={() => dispatch(openChallengeScreen(challenge))}
      style={styles.tile}
      testID={getTestID(TEST_ID.CHALLENGES.DASHBOARD_TILE)}
    >
      <Tile {...record} />
    </Touchable>
  );
};

const styles = StyleSheet.create({ tile: { width: 240, height: 136 } });
