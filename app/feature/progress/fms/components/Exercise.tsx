import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Comment } from '@/feature/progress/fms/components/Comment';
import { SingleControl } from '@/feature/progress/fms/components/SingleControl';
import { fmsImages, isFilmed } from '@/feature/progress/fms/images';
import { sidesOf } from '@/feature/progress/fms/scores';
import type { FmsEditing, FmsExerciseDef, FmsExerciseResult, FmsTest } from '@/feature/progress/fms/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { videoNullScreenImages } from '@/ui/nullScreen/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  test: FmsExerciseDef;
  result?: FmsExerciseResult;
  /** Callbacks for editing the scores. Missing where scores can't be edited. */
  editing?: FmsEditing;
  onPlay: (test: FmsTest) => void;
};

/** A test with its scores. */
export const Exercise = ({ test, result, editing, onPlay }: Props) => (
  <View>
    <View style={styles.row}>
      <View style={styles.test}>
        <AnimatedLabel ellipsizeMode="tail" numberOfLines={2} style={styles.name}>
          {test.displayName}
        </AnimatedLabel>
        <Touchable
          accessibilityLabel={strings.fms.playVideo(test.displayName)}
          disabled={!isFilmed(test.name)}
          onPress={() => onPlay(test.name)}
          style={styles.frame}
        >
          <Image source={fmsImages[test.name]} style={styles.picture} />
          {isFilmed(test.name) && <Image source={videoNullScreenImages.play} style={styles.play} />}
        </Touchable>
      </View>
      <View>
        {sidesOf(test).map((side) => (
          <SingleControl key={side} editing={editing} side={side} test={test} value={result?.[side]} />
        ))}
      </View>
    </View>
    <Comment notes={result?.notes} onPress={editing && (() => editing.comment(test.name))} />
  </View>
);

const { dark, lightGrayBorder } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  test: { flex: 1, gap: 8 },
  name: { fontSize: 16, lineHeight: 20, color: dark },
  frame: {
    width: 96,
    height: 60,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: lightGrayBorder,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  play: { position: 'absolute', right: 4, bottom: 4, width: 18, height: 18 },
});
