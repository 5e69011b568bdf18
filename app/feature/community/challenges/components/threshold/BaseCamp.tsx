import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openParticipantList } from '@/feature/community/challenges/challengeScreen';
import { getChallengeOverviewLevel } from '@/feature/community/challenges/selectors';
import type { LevelType } from '@/feature/community/challenges/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const noPhoto = require('@/assets/made/messenger/noPhoto.png');

export const CAMP = { width: 92, height: 30 };

const Face = ({ url, left, scale }: { url?: string | null; left: number; scale: number }) => {
  const disc = 28 * scale;
  const photo = 26 * scale;
  return (
    <View style={[styles.disc, { left: left * scale, top: scale, width: disc, height: disc, borderRadius: disc }]}>
      <Image
        defaultSource={noPhoto}
        loadingSource={noPhoto}
        source={url ? { uri: url } : undefined}
        style={{ width: photo, height: photo, borderRadius: photo }}
      />
    </View>
  );
};

type Props = {
  level: LevelType;
  /** The horizontal position in the scene, before scaling. */
  x: number;
  /** The vertical position in the scene, before scaling. */
  y: number;
  scale: number;
  challenge: number;
};

/** Shows how many participants have reached a level, with the photos of the first two. A press opens their list. */
export const BaseCamp = ({ level, x, y, scale, challenge }: Props) => {
  const dispatch = useDispatch();
  const there = useAppSelector(getChallengeOverviewLevel(challenge, level));
  if (!there) return null;
  const { participants, participantCount } = there;
  const { count, thresholdHeader } = strings.groupChallenges.participantsList;
  const place = { left: x * scale, top: y * scale, width: CAMP.width * scale, height: CAMP.height * scale };
  return (
    <Touchable
      accessibilityLabel={`${thresholdHeader[level]}, ${count(participantCount)}`}
      hitSlop={8}
      onPress={() => dispatch(openParticipantList(challenge, level))}
      style={[styles.camp, place, { borderRadius: 15 * scale }]}
    >
      {participants.length > 1 && <Face left={15} scale={scale} url={participants[1].profileIconUrl} />}
      <Face left={1} scale={scale} url={participants[0]?.profileIconUrl} />
      <AnimatedLabel
        allowFontScaling={false}
        numberOfLines={1}
        style={[styles.count, { left: 55 * scale, fontSize: 13 * scale, lineHeight: CAMP.height * scale }]}
      >
        {participantCount}
      </AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  camp: { position: 'absolute', backgroundColor: 'rgba(90, 109, 121, 0.85)' },
  disc: { position: 'absolute', alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
  count: { position: 'absolute', color: 'white', fontWeight: 'bold' },
});
