import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { SoundModule } from '@/common/feedback/soundModule';
import { colorTable } from '@/common/theme/colorTable';
import { MOBILE_VIDEO_QUALITY } from '@/common/video/videoHelpers';
import { VOICE_FILES } from '@/common/workouts/voiceFiles';
import { strings } from '@/core/strings/strings';
import { Choices } from '@/feature/home/settings/components/Choices';
import { SettingsPage } from '@/feature/home/settings/components/SettingsPage';
import { useSettings } from '@/feature/home/settings/useSettings';
import { openSound } from '@/platform/sound/sound';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListTitle } from '@/ui/list/ListTitle';
import { ScrollView } from '@/ui/screen/ScrollView';
import { SoundCueVolumeRange } from '@/ui/slider/SoundCueVolumeRange';
import { Sp } from '@/ui/text/Typography';

const texts = strings.notificationSettings;

const preview = (voice: 'female' | 'male') => {
  const sound = openSound(VOICE_FILES[voice].welcome[0]);
  // Plays a sample of the selected voice. If another sample is still playing, it stops.
  SoundModule.play(sound)
    .catch(() => undefined)
    .then(() => sound.release());
};

/** Selects the quality of exercise videos over mobile data, and the voice in timed workouts. */
export const VideoQuality = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { settings, save } = useSettings();
  const { mobileVideoQuality = MOBILE_VIDEO_QUALITY.standard, mediaSexPreference = 'female' } = settings;
  const quality = (name: string, id: number) => ({
    name,
    isChosen: mobileVideoQuality === id,
    onPress: () => save({ mobileVideoQuality: id }),
  });
  const voice = (value: 'female' | 'male') => ({
    name: texts.voices[value],
    isChosen: mediaSexPreference === value,
    onPress: () => save({ mediaSexPreference: value }),
  });
  const Label = allowTotalRedesign ? Sp : ListTitle;
  return (
    <SettingsPage title={strings.moreMenu.videoAndAudio}>
      <ScrollView>
        <Choices
          choices={[
            quality(texts.standardQuality, MOBILE_VIDEO_QUALITY.standard),
            quality(texts.highQuality, MOBILE_VIDEO_QUALITY.high),
          ]}
          title={texts.videoQuality}
        />
        <Choices choices={[voice('female'), voice('male')]} title={texts.voice} />
        <ListDivider />
        <View style={[styles.volume, !allowTotalRedesign && styles.onWhite]}>
          <Label>{texts.cueVolume}</Label>
          <SoundCueVolumeRange />
        </View>
        <ListDivider />
        <View style={[styles.preview, !allowTotalRedesign && styles.onWhite]}>
          <LinkButton onPress={() => preview(mediaSexPreference)} text={strings.moreMenu.previewAudioCue} />
        </View>
      </ScrollView>
    </SettingsPage>
  );
};

const styles = StyleSheet.create({
  volume: { gap: 8, padding: 16 },
  preview: { alignItems: 'center', padding: 16 },
  onWhite: { backgroundColor: colorTable.colors.white },
});
