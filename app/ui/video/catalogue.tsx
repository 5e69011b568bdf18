import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { urlScheme } from '@/core/server/endpoints';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Modal } from '@/ui/screen/Modal';
import { Sp } from '@/ui/text/Typography';
import { FullScreenVideo } from '@/ui/video/FullScreenVideo';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { messengerImages, playFullVideoBtnImages, videoInlineImages } from '@/ui/video/images';
import { LoopingVideo } from '@/ui/video/LoopingVideo';
import { PlayFullVideoBtn } from '@/ui/video/PlayFullVideoBtn';
import type { VideoState } from '@/ui/video/types';
import { VideoInline } from '@/ui/video/VideoInline';
import { YouTubeVideo } from '@/ui/video/YouTubeVideo';

const uri = `${urlScheme.host}/media/jumpingJacks.mp4`;
const missing = `${urlScheme.host}/media/missing.mp4`;
const still = { uri: `${urlScheme.host}/media/jumpingJacks.png` };
const media = { status: 'ready', female: { thumbnailUrls: { hd: still.uri } } };

const Inline = () => <VideoInline eventFrom="catalogue" media={media} uri={uri} videoType="file" />;

const Welcome = () => {
  const [paused, setPaused] = useState(true);
  const [log, setLog] = useState<string[]>([]);
  const change = (changes: Partial<VideoState>) => {
    setLog((all) => [...all.slice(-2), JSON.stringify(changes)]);
    if (changes.paused !== undefined) setPaused(changes.paused);
  };
  return (
    <>
      <VideoInline
        onChangeState={change}
        paused={paused}
        playWithFullScreen
        uri={uri}
        videoPreview={<ImagePlaceHolder source={still} />}
        videoType="file"
      />
      <Sp style={styles.text}>{log.join('\n') || 'Its caller is told of every change.'}</Sp>
    </>
  );
};

const YouTube = () => <VideoInline media={media} uri="M7lc1UVf-VE" videoType="youtube" />;
const YouTubeFull = () => <YouTubeVideo source={still} uri="M7lc1UVf-VE" />;

const Looping = () => {
  const [address, setAddress] = useState(uri);
  return (
    <>
      <LoopingVideo source={still} uri={address} />
      <LinkButton
        onPress={() => setAddress(address === uri ? missing : uri)}
        text={address === uri ? 'Show a clip that is missing' : 'Show the clip'}
      />
    </>
  );
};

const Areas = () => (
  <View style={styles.row}>
    <View style={styles.area}>
      <ImagePlaceHolder source={still} />
      <PlayFullVideoBtn videoType="file" />
    </View>
    <View style={styles.area}>
      <ImagePlaceHolder />
      <PlayFullVideoBtn videoType="youtube" />
    </View>
    <VideoInline media={media} style={styles.area} videoType="none" />
  </View>
);

const videos = {
  'Play full screen': { videoUrl: uri },
  'A video that fails': { videoUrl: missing },
  'One without address': {},
};

const FullScreen = () => {
  const [name, setName] = useState<keyof typeof videos>();
  const close = () => setName(undefined);
  return (
    <View style={styles.row}>
      {(Object.keys(videos) as (keyof typeof videos)[]).map((one) => (
        <LinkButton key={one} onPress={() => setName(one)} text={one} />
      ))}
      <Modal onRequestClose={close} supportedOrientations={['portrait', 'landscape']} transparent visible={!!name}>
        <FullScreenVideo
          {...(name && videos[name])}
          onExit={close}
          onVideoEnd={close}
          paused={false}
          visible={!!name}
        />
      </Modal>
    </View>
  );
};

const Images = () => (
  <View style={styles.column}>
    {Object.entries({ videoInlineImages, playFullVideoBtnImages, messengerImages }).map(([set, images]) => (
      <View key={set} style={[styles.row, styles.ground]}>
        {Object.entries(images).map(([name, image]) => (
          <Image key={name} resizeMode="contain" source={image} style={styles.image} />
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  text: { paddingHorizontal: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  area: { width: 320, height: 180 },
  column: { gap: 16, paddingHorizontal: 16 },
  ground: { paddingVertical: 16, backgroundColor: '#B6C4D2' },
  image: { width: 40, height: 40 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Inline video', Component: Inline },
  { title: 'Inline video that its caller steers, full screen from the start', Component: Welcome },
  { title: 'Inline video of YouTube', Component: YouTube },
  { title: 'YouTube video', Component: YouTubeFull },
  { title: 'Looping video', Component: Looping },
  { title: 'Posters', Component: Areas },
  { title: 'Full-screen player', Component: FullScreen },
  { title: 'Pictures of videos and messages', Component: Images },
];
