/*
 * Draws a bordered row with an icon, the file name and the type of a document. The type is derived
 * from `fileType` alone, so the ending of the file name has no influence on it.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getFileType } from '@/core/files/fileTypes';
import { fileTypeIcons } from '@/feature/people/attachments/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The preview of a document, with its name and type. */
export const FilePreview = ({ fileType, fileName }: { fileType: string; fileName: string }) => {
  // One value selects the icon and, in capitals, becomes the label, so `fileTypeIcons` needs an
  // entry for each kind that can be returned.
  const kind = getFileType(fileType);
  return (
    <View style={styles.card}>
      <Image resizeMode="contain" source={fileTypeIcons[kind]} style={styles.icon} />
      <View style={styles.texts}>
        <AnimatedLabel ellipsizeMode="tail" numberOfLines={1} style={styles.name}>
          {fileName}
        </AnimatedLabel>
        <AnimatedLabel style={styles.kind}>{kind.toUpperCase()}</AnimatedLabel>
      </View>
    </View>
  );
};

const { dark, grayAluminium, listSeparatorColor } = colorTable.colors;

/**
 * `flex: 1` limits the texts to the width beside the icon. Without it, a long name could run out
 * of the card instead of being shortened.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    margin: 16,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: listSeparatorColor,
  },
  icon: { width: 37, height: 37 },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 14, fontWeight: '800', color: dark },
  kind: { fontSize: 12, color: grayAluminium },
});
