/*
 * Joins the pieces of the terms text into one centred paragraph with tappable links in it. Plain
 * strings are rendered as they are, and the other entries become a `LinkText` that opens its own
 * link.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/common/theme/theme';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import { getTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows the links to the terms that a user accepts by signing in. */
export function TermsNotice() {
  const theme = useTheme();
  // Added to the fixed 32 of padding, so the text stays clear of the system's bottom area: an
  // inset of 34 gives 66.
  const { bottom } = useSafeAreaInsets();
  // The pieces share one label, so that they wrap as running text.
  return (
    <View style={[styles.notice, { paddingBottom: bottom + 32 }]}>
      <AnimatedLabel style={[styles.text, { color: getTextColor(theme) }]}>
        {strings.loginScreen.tosMessages.map((part) =>
          typeof part === 'string' ? (
            part
          ) : (
            <LinkText
              key={part.id}
              onPress={() => externalLinks.openApp(part.link)}
              style={styles.link}
              text={part.text}
            />
          ),
        )}
      </AnimatedLabel>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center' },
  text: { width: '80%', fontSize: 13, lineHeight: 18, textAlign: 'center' },
  link: { fontSize: 13, textDecorationLine: 'underline' },
});
