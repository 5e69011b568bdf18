/*
 * Shows `Image` and the image cache in the situations that are hard to see in the app: private,
 * slow, missing, packaged and reused pictures, and pictures found by key. The examples share a few
 * addresses on the app's server, so a picture that one of them has loaded can come from the cache
 * in another.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, ClipPath, Defs, Image as SvgImage } from 'react-native-svg';
import { urlScheme } from '@/core/server/endpoints';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Image } from '@/ui/images/Image';
import { ImageCache } from '@/ui/images/ImageCache';
import { prepareSource } from '@/ui/images/prepareSource';
import { useCachedImage } from '@/ui/images/useCachedImage';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Sp } from '@/ui/text/Typography';

const at = (name: string) => ({ uri: `${urlScheme.host}/media/${name}.png` });
const headers = { Authorization: 'Bearer catalogue' };
const noPhoto = require('@/assets/made/messenger/noPhoto.png');
const noPicture = require('@/assets/made/videoInline/nullImage.png');

const Photos = () => (
  <View style={styles.row}>
    <Image source={at('clara')} style={styles.large} />
    <Image source={at('ben')} style={styles.medium} />
    <Image source={at('tara')} style={styles.small} />
  </View>
);

/**
 * Draws the same private picture twice, once with `Image` and once in an SVG. The SVG image gets
 * only an address and no headers, so the hook has to supply an address that works without them.
 */
const Meal = () => {
  const { uri } = useCachedImage({ ...at('salad'), headers });
  // The ring has radius 51 and width 6, so it covers 48 to 54 from the centre and leaves a gap of
  // 4 around the plate of radius 44. Its circumference is about 320, of which the dash of 230
  // covers about 72 %. The gap of 400 is longer than the rest, so no second dash begins.
  return (
    <View style={styles.row}>
      <Image source={{ ...at('salad'), headers }} style={styles.card} />
      <Svg height={112} width={112}>
        <Defs>
          <ClipPath id="plate">
            <Circle cx={56} cy={56} r={44} />
          </ClipPath>
        </Defs>
        <SvgImage clipPath="url(#plate)" height={112} href={uri} width={112} />
        <Circle cx={56} cy={56} fill="none" r={51} stroke="#E7E7E7" strokeWidth={6} />
        <Circle
          cx={56}
          cy={56}
          fill="none"
          r={51}
          stroke="#45C987"
          strokeDasharray={[230, 400]}
          strokeLinecap="round"
          strokeWidth={6}
        />
      </Svg>
    </View>
  );
};

/**
 * `loadingSource` is for the time of the download, and `defaultSource` for an image that fails or
 * has no source.
 */
const States = () => (
  <View style={styles.row}>
    <Image source={at('endless')} style={[styles.card, styles.dark]} />
    <Image loadingSource={noPicture} source={at('endless')} style={styles.card} />
    <Image defaultSource={noPicture} source={at('missing')} style={styles.card} />
    <Image {...prepareSource({ source: noPhoto, resizeMode: 'contain' })} style={styles.medium} />
  </View>
);

/**
 * A change from Clara to Slow Sam shows whether her photo disappears while his is on its way.
 * Nobody has no source at all.
 */
const people = { Clara: at('clara'), Ben: at('ben'), 'Slow Sam': at('endless'), Nobody: undefined };

/** Shows different photos one after the other in the same image component, as a list does when it reuses a row. */
const UsedAgain = () => {
  const [name, setName] = useState<keyof typeof people>('Clara');
  // The image has no React `key`, so it stays the same instance and only gets a new source.
  return (
    <View style={styles.row}>
      <Image activityIndicatorColor="gray" defaultSource={noPhoto} source={people[name]} style={styles.medium} />
      {(Object.keys(people) as (typeof name)[]).map((one) => (
        <LinkButton key={one} onPress={() => setName(one)} text={one} />
      ))}
    </View>
  );
};

/**
 * The cache writes its keys to a file, so the picture can be found by this one even after a
 * restart.
 */
const key = 'catalogue-tara';

/** Loads the image from its address the first time, and from the cache by its key after that. */
const ByKey = () => {
  // Undefined until the button is pressed, then the answer of `pick` at that moment. It is kept in
  // the state, because the download adds the key to the cache, and a later call would give another
  // answer.
  const [isKept, setIsKept] = useState<boolean>();
  if (isKept === undefined) return <LinkButton onPress={() => setIsKept(ImageCache.pick(key))} text="Show" />;
  return (
    <View style={styles.row}>
      <Image
        activityIndicatorColor="gray"
        source={{ key, uri: isKept ? null : at('tara').uri }}
        style={styles.medium}
      />
      <Sp>{isKept ? 'Found by its key' : 'Fetched from its address'}</Sp>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  large: { width: 96, height: 96, borderRadius: 48 },
  medium: { width: 56, height: 56, borderRadius: 28 },
  small: { width: 36, height: 36, borderRadius: 18 },
  card: { width: 144, height: 96, borderRadius: 8 },
  dark: { backgroundColor: '#241F20' },
});

export const entries: CatalogueEntry[] = [
  { title: 'Photos', Component: Photos },
  { title: 'A photo for signed-in users only, also inside a drawing', Component: Meal },
  { title: 'On its way, missing, and packaged', Component: States },
  { title: 'A picture that is used again', Component: UsedAgain },
  { title: 'A picture with a key', Component: ByKey },
];
