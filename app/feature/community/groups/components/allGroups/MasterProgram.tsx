/*
 * Draws a small row with a link icon and a program's name, cut to one line. Without a name, or
 * with an empty one, it draws nothing, so callers needn't check first.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { userGroupImages } from '@/feature/community/groups/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { gray3 } = colorTable.colors;

/** The name of the program that a group follows. */
export const MasterProgram = ({ masterProgramName = '' }: { masterProgramName?: string }) =>
  masterProgramName ? (
    <View style={styles.line}>
      <Image source={userGroupImages.link} style={styles.icon} />
      <AnimatedLabel numberOfLines={1} style={styles.name}>
        {masterProgramName}
      </AnimatedLabel>
    </View>
  ) : null;

/**
 * flexShrink lets a long name give way to the row's width, so it is shortened instead of running
 * past the edge.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 2 },
  icon: { width: 14, height: 14, tintColor: gray3 },
  name: { flexShrink: 1, fontSize: 13, lineHeight: 18, color: gray3 },
});
