/*
 * Draws one square confirmation tile, with an icon above an optional text. The `type` is looked up
 * in a table that gives the icon, the font size and the background colour. The tile takes its size
 * from `TILE_SIZE`, the same constant with which `AppOverlay` centres it, so the two stay in step.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { appOverlayImages } from '@/ui/dialogs/app/images';
import { TILE_SIZE } from '@/ui/dialogs/app/infoBlock';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { gray, green3, pink, white, whiteWithOpasity } = colorTable.colors;

type Kind = { image: ImageSourcePropType; fontSize: number; backgroundColor: string };

const confirmation: Kind = { image: appOverlayImages.check, fontSize: 18, backgroundColor: green3 };
/**
 * Each entry spreads `confirmation` and overrides what differs, so CALENDAR keeps the green
 * background but gets font size 16. `Partial` makes a lookup possibly undefined, which obliges the
 * reader of this table to have a fallback.
 */
const kinds: Partial<Record<string, Kind>> = {
  SENT: { ...confirmation, image: appOverlayImages.sent },
  CALENDAR: { ...confirmation, image: appOverlayImages.calendar, fontSize: 16 },
  MIC_ON: { ...confirmation, image: appOverlayImages.micOn, fontSize: 16 },
  MIC_OFF: { ...confirmation, image: appOverlayImages.micOff, fontSize: 16 },
  ERROR: { ...confirmation, image: appOverlayImages.error, backgroundColor: pink },
};

export const InfoBox = ({ text = '', type = '' }: { text?: string; type?: string }) => {
  // A `type` without an entry gets the green check mark tile, so a new type still shows something
  // before it is added to `kinds`.
  const { image, fontSize, backgroundColor } = kinds[type] ?? confirmation;
  return (
    <View accessibilityLiveRegion="assertive" accessibilityRole="alert" style={[styles.tile, { backgroundColor }]}>
      <Image resizeMode="contain" source={image} style={styles.picture} />
      {text !== '' && <AnimatedLabel style={[styles.text, { fontSize }]}>{text}</AnimatedLabel>}
    </View>
  );
};

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: TILE_SIZE,
    height: TILE_SIZE,
    padding: 8,
    borderWidth: 4,
    borderColor: whiteWithOpasity,
    borderRadius: 32,
    boxShadow: `4px 4px 10px ${gray}4D`,
  },
  picture: { width: 68, height: 68 },
  text: { color: white, textAlign: 'center' },
});
