import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { HintButton } from '@/ui/buttons/action/HintButton';
import { LinkText } from '@/ui/buttons/LinkText';
import { ListItem } from '@/ui/list/ListItem';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  startText?: string;
  linkName: string;
  finishText?: string;
  onPress: () => void;
  hint?: ComponentProps<typeof HintButton>;
};

/** A hint whose text contains a link. */
export const ListHintWithLink = ({ startText, linkName, finishText, onPress, hint }: Props) => (
  <ListItem size={ListItem.Size.Dynamic}>
    <View style={styles.row}>
      <AnimatedLabel style={styles.text}>
        {startText}
        <LinkText onPress={onPress} style={styles.link} text={linkName} />
        {finishText}
      </AnimatedLabel>
      {hint && <HintButton {...hint} />}
    </View>
  </ListItem>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, marginVertical: 14, fontSize: 15, color: colorTable.colors.gray3 },
  link: { fontSize: 15 },
});
