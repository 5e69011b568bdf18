import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { linkOnDark } from '@/ui/buttons/linkColors';
import { ListSection } from '@/ui/list/ListSection';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { folded } from '@/ui/text/folded';
import { HyperLinkView } from '@/ui/text/HyperLinkView';

const LINES = 5;
const LINE = 20;
const ROOM = LINES * LINE;

const { dark, grayAluminium } = colorTable.colors;
const { showLess, showMore } = strings.membership;

/** A text with links. Shows only the beginning of a long text until the user expands it. */
export const ClassDescription = ({ description }: { description?: string }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const linkColor = getButtonLinkTextColor(useTheme());
  const [isLong, setLong] = useState(false);
  const [isExpanded, setExpanded] = useState(false);
  if (!description) return null;
  const isFolded = isLong && !isExpanded;
  return (
    <>
      {!allowTotalRedesign && <ListSection title={strings.appointmentTexts.appointment.description} />}
      <View style={!allowTotalRedesign && styles.block}>
        <HyperLinkView
          linkDefault
          linkStyle={{ color: (allowTotalRedesign ? linkOnDark.textColor : linkColor) ?? undefined }}
          style={!isExpanded && styles.folded}
        >
          <AnimatedLabel
            numberOfLines={isFolded ? LINES : undefined}
            // The reported height is that of the whole text, even if only its beginning is visible.
            onLayout={({ nativeEvent }) => nativeEvent.layout.height > ROOM + 1 && setLong(true)}
            style={[styles.text, allowTotalRedesign && styles.redesigned]}
          >
            {description}
          </AnimatedLabel>
        </HyperLinkView>
        {isLong && (
          <LinkButton
            linkButtonStyle={styles.more}
            linkColors={{ textColor: allowTotalRedesign ? colors.neutral[200] : grayAluminium }}
            onPress={() => setExpanded(!isExpanded)}
            text={isExpanded ? showLess : showMore}
          />
        )}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  block: { padding: 16 },
  folded: { ...folded, maxHeight: ROOM },
  text: { flexShrink: 0, fontSize: 14, lineHeight: LINE, color: dark },
  redesigned: { fontSize: 15, color: colors.white },
  more: { alignSelf: 'flex-start', paddingTop: 8 },
});
