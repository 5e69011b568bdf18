import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { InfoBlock } from '@/ui/nullScreen/InfoBlock';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { VideoNullScreen } from '@/ui/nullScreen/VideoNullScreen';
import { messengerImages } from '@/ui/video/images';

const { Type, Size } = NullScreen;

const Grid = ({ children }: { children: ReactNode }) => <View style={styles.grid}>{children}</View>;

const Kinds = () => (
  <Grid>
    {Object.values(Type).map((type) => (
      <View key={type} style={styles.screen}>
        <NullScreen type={type} />
      </View>
    ))}
  </Grid>
);

const Looks = () => {
  const [retries, setRetries] = useState(0);
  const retry = () => setRetries(retries + 1);
  return (
    <Grid>
      <View style={styles.screen}>
        <NullScreen onRetry={retry} text={retries ? `Tried ${retries} times` : undefined} type={Type.Connection} />
      </View>
      <View style={styles.screen}>
        <NullScreen onRetry={retry} retryText="Create recipe" size={Size.Medium} type={Type.NoRecipes} />
      </View>
      <View style={[styles.screen, styles.dark]}>
        <NullScreen onRetry={retry} type={Type.CameraOff} useDarkMode />
      </View>
      <View style={[styles.screen, styles.dark]}>
        <NullScreen size={Size.Medium} type={Type.AppointmentAvailability} useDarkMode />
      </View>
    </Grid>
  );
};

const Texts = () => (
  <Grid>
    {Object.values(TextNullScreen.Type).map((type) => (
      <View key={type} style={styles.words}>
        <TextNullScreen type={type} />
      </View>
    ))}
  </Grid>
);

const HelpVideo = () => (
  <Grid>
    <View style={styles.screen}>
      <VideoNullScreen
        text={strings.messenger.nullScreenNoActivityText}
        thumbnail={messengerImages.groupVideo}
        title={strings.messenger.nullScreenNoActivityTitle}
        videoUrl="https://media.quillmoor.com/media/jumpingJacks.mp4"
      />
    </View>
  </Grid>
);

const Blocks = () => (
  <Grid>
    {Object.values(InfoBlock.Size).map((size) => (
      <View key={size} style={styles.words}>
        <InfoBlock
          action={() => {}}
          actionText="Learn more"
          size={size}
          text={`This is how the ${size} block writes its text.`}
          title="Nothing planned"
        />
      </View>
    ))}
  </Grid>
);

const { gray12, lightGrayBorder } = colorTable.colors;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingHorizontal: 16 },
  screen: { width: 340, height: 320, borderWidth: 1, borderColor: lightGrayBorder, borderRadius: 8 },
  words: { width: 340, height: 160, borderWidth: 1, borderColor: lightGrayBorder, borderRadius: 8 },
  dark: { backgroundColor: gray12 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Empty states: with a way out, small, on dark', Component: Looks },
  { title: 'Empty state with a help video', Component: HelpVideo },
  { title: 'Empty states by kind', Component: Kinds },
  { title: 'Empty states in words', Component: Texts },
  { title: 'Info block by size', Component: Blocks },
];
