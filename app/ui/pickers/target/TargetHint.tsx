import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { appConstants } from '@/core/server/constants';
import { reach } from '@/core/server/reach';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import * as links from '@/platform/links/links';
import { LinkText } from '@/ui/buttons/LinkText';
import { checkHintWord } from '@/ui/pickers/target/targetHints';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { hints } = strings.cardio;

const openIntervalArticle = () =>
  links
    .openPage(reach(appConstants.intervalWorkoutLink))
    .catch(() => alert.show({ title: strings.dialogs.errorOpenLink }));

/**
 * A hint below a target that the user writes as a text. If the text describes a distance, for example, it suggests the target
 * type for distances.
 */
export const TargetHint = ({ text }: { text: string }) => {
  const hint = checkHintWord(text);
  return (
    <View style={styles.place}>
      {hint && (
        <AnimatedLabel style={styles.hint}>
          {hints[hint]}
          {hint === 'interval' && (
            <>
              {' '}
              <LinkText onPress={openIntervalArticle} style={[styles.hint, styles.link]} text={hints.intervalLink} />{' '}
              {hints.intervalEnd}
            </>
          )}
        </AnimatedLabel>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  // The height is the same with and without a hint, so that nothing below moves while the user types.
  place: { minHeight: 60, maxWidth: 400, marginTop: 12 },
  hint: { color: colorTable.colors.gray18, fontSize: 13, lineHeight: 18, textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});
