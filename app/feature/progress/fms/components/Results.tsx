import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { defineQuality, extractVideoUri } from '@/common/video/videoHelpers';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { ExerciseRow } from '@/feature/progress/fms/components/ExerciseRow';
import { TotalHeader } from '@/feature/progress/fms/components/TotalHeader';
import { fmsTests } from '@/feature/progress/fms/tests';
import type { FmsEditing, FmsRecord, FmsTest } from '@/feature/progress/fms/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { VideoWindow } from '@/ui/video/VideoWindow';

type Props = Pick<FmsRecord, 'type' | 'exercises' | 'score'> & {
  /** Callbacks for editing the results. Missing where results can't be edited. */
  editing?: FmsEditing;
};

/** All tests of a movement screening with their scores. */
export const Results = ({ type, exercises, score, editing }: Props) => {
  const [playing, setPlaying] = useState<FmsTest>();
  const quality = defineQuality(
    useAppSelector(User.mobileVideoQuality),
    useAppSelector(({ connectionType }) => connectionType),
  );
  const videoUrl = playing && extractVideoUri(quality, { videoUrl: appConstants.getMovementVideo(playing) });
  return (
    <View style={styles.results}>
      <TotalHeader score={score} />
      <ScrollView contentContainerStyle={styles.content}>
        {fmsTests[type].map(({ title, data }) => (
          <Fragment key={title}>
            <ListSectionTitle text={title} />
            {data.map((test) => (
              <Fragment key={test.name}>
                <ListDivider offset={16} />
                <ExerciseRow editing={editing} exercises={exercises} onPlay={setPlaying} test={test} />
              </Fragment>
            ))}
          </Fragment>
        ))}
      </ScrollView>
      <VideoWindow onClose={() => setPlaying(undefined)} videoUrl={videoUrl} />
    </View>
  );
};

const styles = StyleSheet.create({
  results: { flex: 1 },
  content: { ...column, paddingBottom: 32 },
});
