/*
 * Shows samples of the classic buttons: filled, text, image and link buttons, and links inside a
 * sentence. Each sample is a component without props, and the list at the end gives it a title.
 * Most samples share the wrapping `row` style. The theme is read only where an icon has to match
 * the colour of a button's text.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { LinkText } from '@/ui/buttons/LinkText';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PrimaryContainer } from '@/ui/buttons/PrimaryContainer';
import { PureButton } from '@/ui/buttons/PureButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, gray, lightGrayBorder } = colorTable.colors;

const Styled = () => {
  // An image doesn't take over the colour of the text beside it, so the icons are tinted with the
  // theme's button text colour.
  const tintColor = getButtonTextColor(useTheme());
  return (
    <View style={styles.row}>
      <StyledButton text="Start workout" />
      <StyledButton text="Reschedule">
        <Image source={buttonIcons.calendar} style={[styles.iconBefore, { tintColor }]} />
      </StyledButton>
      <StyledButton
        rightComponent={<Image source={buttonIcons.rightArrow} style={[styles.iconAfter, { tintColor }]} />}
        text="Next"
      />
      <StyledButton buttonStyle={styles.faded} disabled text="Disabled" />
    </View>
  );
};

/**
 * The box with a height of 120 stands in for a screen, so that the container has a limited area to
 * lie in.
 */
const Primary = () => (
  <View style={styles.screen}>
    <PrimaryContainer>
      <PrimaryButton text="Book class" />
    </PrimaryContainer>
  </View>
);

/**
 * The second button sets size and weight itself, next to one that uses the defaults.
 */
const Pure = () => (
  <View style={styles.row}>
    <PureButton text="Skip" textColor={dark} />
    <PureButton text="Done" textColor={dark} textSize={17} textWeight="bold" />
  </View>
);

/**
 * Goes through `buttonIcons`, so an icon added there appears here without a change. The name
 * serves as both the React key and the spoken label, and object keys can't repeat.
 */
const Images = () => (
  <View style={styles.row}>
    {Object.entries(buttonIcons).map(([name, icon]) => (
      <ImageButton accessibilityLabel={name} icon={icon} key={name} style={{ tintColor: dark }} />
    ))}
  </View>
);

/**
 * The link that has only an icon needs an `accessibilityLabel`, because it has no text for screen
 * readers. The last link shows that colour and outline can be replaced separately.
 */
const Links = () => (
  <View style={styles.row}>
    <LinkButton text="See all" />
    <LinkButton icon={buttonIcons.addCircle} iconStyle={styles.smallIcon} text="Add meal" />
    <LinkButton accessibilityLabel="More" icon={buttonIcons.more} />
    <LinkButton disabled text="Class full" />
    <LinkButton linkColors={{ textColor: gray }} linkButtonStyle={styles.outlined} text="Waitlist" />
  </View>
);

/**
 * The links are children of the label, between pieces of its text, so they belong to one sentence
 * instead of standing in a row.
 */
const Texts = () => (
  <AnimatedLabel style={styles.text}>
    By joining you accept the <LinkText text="terms of the club" /> and its <LinkText text="house rules" />.
  </AnimatedLabel>
);

/**
 * `row` wraps, so samples that don't fit the width move to the next line. The icon margins are on
 * the side that faces the text.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  screen: { height: 120 },
  text: { paddingHorizontal: 16, fontSize: 16, lineHeight: 24 },
  iconBefore: { width: 18, height: 18, marginRight: 8 },
  iconAfter: { width: 14, height: 14, marginLeft: 8 },
  smallIcon: { width: 16, height: 16, marginRight: 6 },
  faded: { opacity: 0.4 },
  outlined: {
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: lightGrayBorder,
  },
});

export const entries: CatalogueEntry[] = [
  { title: 'Filled buttons', Component: Styled },
  { title: "A screen's main button", Component: Primary },
  { title: 'Text buttons', Component: Pure },
  { title: 'Image buttons', Component: Images },
  { title: 'Link buttons', Component: Links },
  { title: 'Link texts', Component: Texts },
];
