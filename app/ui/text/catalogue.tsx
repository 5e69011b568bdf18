import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { FONT_FAMILIES } from '@/common/theme/fonts';
import { FontScales } from '@/common/theme/typography';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';
import { HyperLinkView } from '@/ui/text/HyperLinkView';
import { PureSectionTitle, SectionTitle } from '@/ui/text/SectionTitle';
import { StyledText } from '@/ui/text/StyledText';
import { Cp, H1, H2, H3, H4, H5, H6, P, Scp, Sp } from '@/ui/text/Typography';
import { ValueWithUnit } from '@/ui/text/ValueWithUnit';

const Weights = () => (
  <View style={styles.column}>
    {Object.values(AnimatedLabel.FontWeight).map((weight) => (
      <AnimatedLabel fontWeight={weight} key={weight} style={{ fontSize: 17, lineHeight: 26 }}>
        Strong starts, {weight}
      </AnimatedLabel>
    ))}
  </View>
);

const Typography = () => (
  <View style={styles.column}>
    <H1>H1 Morning run</H1>
    <H2>H2 Morning run</H2>
    <H3>H3 Morning run</H3>
    <H4>H4 Morning run</H4>
    <H5>H5 Morning run</H5>
    <H6>H6 Morning run</H6>
    <P>P Five easy kilometres along the river</P>
    <Sp>Sp Five easy kilometres along the river</Sp>
    <Cp>Cp Five easy kilometres along the river</Cp>
    <Scp>Scp Five easy kilometres along the river</Scp>
  </View>
);

const Figures = () => (
  <View style={styles.column}>
    {Object.entries(FONT_FAMILIES.numeric).map(([cut, fontFamily]) => (
      <Text key={cut} style={{ fontFamily, fontSize: 28 }}>
        12:34.56 kg, {cut}
      </Text>
    ))}
  </View>
);

const Values = () => (
  <View style={[styles.column, { gap: 8 }]}>
    <ValueWithUnit unit="kg" value={102.5} withNumericLabel />
    <ValueWithUnit unit={[':', '']} value={['1', '05']} withNumericLabel />
    <ValueWithUnit unit={['h', 'min']} value={[1, 30]} />
  </View>
);

const SectionTitles = () => (
  <View style={styles.column}>
    <SectionTitle>Section title</SectionTitle>
    <PureSectionTitle>Pure section title</PureSectionTitle>
  </View>
);

const Links = () => (
  <HyperLinkView
    style={styles.column}
    linkDefault
    linkStyle={{ color: colors.blue[600], textDecorationLine: 'underline' }}
  >
    <AnimatedLabel>Book at https://example.com/classes or write to hello@example.com.</AnimatedLabel>
  </HyperLinkView>
);

const Scaling = () => (
  <View style={styles.column}>
    <FontScalingProvider>
      <P>Grows with the phone's text size</P>
    </FontScalingProvider>
    <FontScalingProvider maxFontSizeMultiplier={FontScales.XL}>
      <P>Grows a little</P>
    </FontScalingProvider>
    <P>Keeps its size</P>
  </View>
);

const styles = StyleSheet.create({ column: { paddingHorizontal: 16 } });

export const entries: CatalogueEntry[] = [
  { title: 'Label in its weights', Component: Weights },
  { title: 'Typography', Component: Typography },
  { title: 'Large figures', Component: Figures },
  { title: 'Values with their units', Component: Values },
  { title: 'Section titles', Component: SectionTitles },
  { title: 'Centred text', Component: () => <StyledText text="Nothing planned today" /> },
  { title: 'Text with links', Component: Links },
  { title: 'Text size', Component: Scaling },
];
