import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/common/theme/theme';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import { getTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const LINE = 18;
const MARGIN = 32;

/** How much of a screen's bottom the anchored notice takes on a phone, with some room above it. */
export const useNoticeHeight = () => useSafeAreaInsets().bottom + MARGIN + 3 * LINE + 12;

/** Says which terms hold for whoever signs in. Anchored, it lies over the bottom of the screen. */
export function TOSButton({ anchorBottom = false }: { anchorBottom?: boolean }) {
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      pointerEvents="box-none"
      style={anchorBottom ? [styles.anchored, { paddingBottom: bottom + MARGIN }] : styles.block}
    >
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
  anchored: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'flex-end' },
  block: { flex: 1, alignItems: 'center', paddingVertical: 10 },
  text: { width: '80%', fontSize: 13, lineHeight: LINE, textAlign: 'center' },
  link: { fontSize: 13, textDecorationLine: 'underline' },
});
