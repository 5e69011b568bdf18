/*
 * Draws a light gray block with an InfoBlock in its small size, which gets the title, the
 * description and a single element to show with them. The caller's style comes after the block's
 * own in the array, so it can replace the height of 160 or the background.
 */
import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { InfoBlock } from '@/ui/nullScreen/InfoBlock';

type Props = { title: string; description: string; style?: StyleProp<ViewStyle>; children: ReactElement };

/** Replaces the missing image of a workout, and shows the reason. */
export const TemplateNullScreen = ({ title, description, style, children }: Props) => (
  <View style={[styles.block, style]}>
    <InfoBlock
      size={InfoBlock.Size.Small}
      text={description}
      textStyles={styles.description}
      title={title}
      titleStyles={styles.title}
    >
      {children}
    </InfoBlock>
  </View>
);

const { gray, lightGray3 } = colorTable.colors;

const styles = StyleSheet.create({
  block: { height: 160, backgroundColor: lightGray3 },
  title: { fontSize: 15 },
  description: { marginTop: 4, color: gray, fontSize: 13 },
});
