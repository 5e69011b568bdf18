/*
 * Shows the workout's instructions as a row with up to three lines of text and a pencil to edit
 * them. Two props choose between three results: text is shown with or without the pencil, a
 * missing text becomes a button to add one, and a read-only workout without text takes no space.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Icon } from '@/ui/images/icon/Icon';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Sp } from '@/ui/text/Typography';

const texts = strings.workoutBuilder;

type Props = {
  text?: string;
  /** Missing if the instructions are read-only. */
  onEdit?: () => void;
};

/** The instructions for the whole workout. */
export const Instructions = ({ text, onEdit }: Props) => {
  // Built before the early return because `useTheme` is a hook and has to run on each render, with
  // or without a text. Both buttons use this icon.
  const pencil = <Icon color={getButtonLinkTextColor(useTheme())} icon={icons.farPencil} />;
  // An empty string counts as missing too. Without `onEdit` the result is `undefined`, so nothing
  // is drawn, not even the bottom border.
  if (!text) {
    return (
      onEdit && (
        <View style={[styles.block, styles.empty]}>
          <LinkButton
            icon={pencil}
            linkButtonStyle={styles.add}
            onPress={onEdit}
            testID={TEST_ID.INSTRUCTIONS.ADD}
            text={texts.addInstructions}
            textStyle={styles.addText}
          />
        </View>
      )
    );
  }
  return (
    <View style={styles.block}>
      <Sp numberOfLines={3} style={styles.text} testID={TEST_ID.INSTRUCTIONS.TEXT}>
        {text}
      </Sp>
      {onEdit && (
        <LinkButton
          accessibilityLabel={texts.editInstructions}
          icon={pencil}
          onPress={onEdit}
          testID={TEST_ID.INSTRUCTIONS.EDIT}
        />
      )}
    </View>
  );
};

const { dark, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 52,
    maxHeight: 94,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: lightGray,
  },
  empty: { justifyContent: 'center' },
  add: { gap: 8 },
  addText: { fontSize: 15 },
  text: { flex: 1, color: dark },
});
