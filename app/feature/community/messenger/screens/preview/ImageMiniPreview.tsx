/*
 * Draws a small photo whose press has two meanings, depending on `selected`. It keeps no state:
 * the parent owns the selection and has to pass the new value before a second press can delete.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image as CachedImage } from '@/ui/images/Image';
import { messengerImages } from '@/ui/video/images';

/**
 * `name` is only read out by screen readers. For the selected photo the word for deleting comes
 * before it, so that the changed effect of a press is announced too.
 */
type Props = { uri: string; name: string; selected: boolean; onSelect: () => void; onDelete: () => void };

/** The thumbnail of one of several photos. A press selects it, and another press removes it. */
export const ImageMiniPreview = ({ uri, name, selected, onSelect, onDelete }: Props) => (
  <Touchable
    accessibilityLabel={selected ? `${strings.moreMenu.delete}, ${name}` : name}
    onPress={selected ? onDelete : onSelect}
    style={styles.photo}
  >
    <CachedImage source={{ uri }} style={StyleSheet.absoluteFill} />
    {selected && (
      <View style={styles.cover}>
        <Image source={messengerImages.trashcan} style={styles.icon} />
      </View>
    )}
  </Touchable>
);

const { listSeparatorColor, modalBackground, white } = colorTable.colors;

/**
 * `overflow` clips the photo and its cover to the rounded corners, since both are positioned
 * absolutely over the whole area.
 */
const styles = StyleSheet.create({
  photo: {
    width: 50,
    height: 50,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 6,
    borderColor: listSeparatorColor,
  },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: modalBackground,
  },
  icon: { width: 20, height: 20, tintColor: white },
});
