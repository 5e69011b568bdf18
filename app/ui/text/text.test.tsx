import { fireEvent, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Linking, StyleSheet } from 'react-native';
import { stateOf } from '@/common/testing/people';
import { colorTable } from '@/common/theme/colorTable';
import { FontScales } from '@/common/theme/typography';
import { system } from '@/platform/system/system';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { AlertLabel } from '@/ui/text/AlertLabel';
import AnimatedLabel, { type LabelProps } from '@/ui/text/AnimatedLabel';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';
import { HyperLinkView } from '@/ui/text/HyperLinkView';
import { NumericLabel } from '@/ui/text/NumericLabel';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { H1 } from '@/ui/text/Typography';

const styleOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style);

test('several error messages that appear together are all announced on iOS', () => {
  jest.replaceProperty(system, 'isIOS', true);
  const say = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockReset();
  renderIn(
    <>
      <AlertLabel>No name</AlertLabel>
      <AlertLabel>No date</AlertLabel>
    </>,
  );
  expect(say.mock.calls).toEqual([
    ['No name', { queue: true }],
    ['No date', { queue: true }],
  ]);
  jest.restoreAllMocks();
});

describe('the label', () => {
  it.each<[string, 'classic' | 'redesigned', LabelProps, object]>([
    ['the classic family', 'classic', {}, { fontFamily: 'BrandonText-Regular' }],
    ['the redesigned family', 'redesigned', {}, { fontFamily: 'Mulish-Regular' }],
    [
      'a variant in the classic look',
      'classic',
      { variant: 'h1' },
      { fontFamily: 'BrandonText-Bold', fontSize: 34, lineHeight: 43 },
    ],
    ['a variant over the size in its style', 'classic', { variant: 'sp', style: { fontSize: 12 } }, { fontSize: 15 }],
    [
      'the weight of its style before its own',
      'classic',
      { style: { fontWeight: 'bold' }, fontWeight: 'regular' },
      { fontFamily: 'BrandonText-Bold' },
    ],
    [
      'its own weight for one that the family lacks',
      'classic',
      { style: { fontWeight: '300' }, fontWeight: 'medium' },
      { fontFamily: 'BrandonText-Medium' },
    ],
    ['italics', 'classic', { style: { fontStyle: 'italic' } }, { fontFamily: 'Mulish-Italic' }],
  ])('draws %s', (_name, look, props, expected) => {
    renderIn(<AnimatedLabel {...props}>Hi</AnimatedLabel>, { look });
    expect(styleOf('Hi')).toMatchObject(expected);
    expect(styleOf('Hi')).not.toHaveProperty('fontWeight');
    expect(styleOf('Hi')).not.toHaveProperty('fontStyle');
  });

  it('is found by its test id or its text', () => {
    const { LABEL, PROFILE } = TEST_ID;
    renderIn(
      <>
        <AnimatedLabel>{7}</AnimatedLabel>
        <AnimatedLabel testID={PROFILE.USERNAME}>Mia</AnimatedLabel>
        <AnimatedLabel>
          <AnimatedLabel>Bold</AnimatedLabel> part
        </AnimatedLabel>
      </>,
    );
    const ids = screen.getAllByTestId(/.*/).map(({ props }) => props.testID);
    expect(ids).toEqual([
      getTestID(LABEL.TEXT, '7'),
      getTestID(PROFILE.USERNAME),
      getTestID(LABEL.TEXT),
      getTestID(LABEL.TEXT, 'Bold'),
    ]);
  });
});

it('keeps the text style of a heading', () => {
  renderIn(<H1 variant="cp">Title</H1>);
  expect(styleOf('Title')).toMatchObject({ fontSize: 34 });
});

it('draws numbers in their own font, whose weight is set by the font file', () => {
  renderIn(<NumericLabel style={{ fontWeight: '700' }}>42</NumericLabel>);
  expect(styleOf('42')).toEqual({ fontFamily: 'Akrobat-Bold' });
});

it('draws a section title in the style of the current look', () => {
  renderIn(<SectionTitle>Old</SectionTitle>);
  expect(styleOf('Old')).toMatchObject({ fontSize: 17, fontFamily: 'BrandonText-Bold' });
  renderIn(<SectionTitle>New</SectionTitle>, { look: 'redesigned' });
  expect(styleOf('New')).toMatchObject({ fontSize: 20, fontFamily: 'Mulish-Bold', color: colorTable.colors.black });
});

it('lets texts grow if the nearest provider allows it', () => {
  const state = stateOf('fullClient');
  const settings = state.groupSettings[11];
  const accessible = { 11: { ...settings, addons: { ...settings?.addons, accessibility: { enabled: true } } } };
  renderIn(
    <>
      <AnimatedLabel>Outside</AnimatedLabel>
      <FeatureFlagAccessibility>
        <AnimatedLabel>Screen</AnimatedLabel>
        <FontScalingProvider fontScalingEnabled={false}>
          <AnimatedLabel>Timer</AnimatedLabel>
          <AnimatedLabel allowFontScaling>Asked for</AnimatedLabel>
        </FontScalingProvider>
        <FontScalingProvider maxFontSizeMultiplier={FontScales.XL}>
          <AnimatedLabel>Hours</AnimatedLabel>
        </FontScalingProvider>
      </FeatureFlagAccessibility>
    </>,
    { slices: { groupSettings: accessible } },
  );
  const scaling = (text: string) => {
    const { allowFontScaling, maxFontSizeMultiplier } = screen.getByText(text).props;
    return [allowFontScaling, maxFontSizeMultiplier];
  };
  expect(scaling('Outside')).toEqual([false, undefined]);
  expect(scaling('Screen')).toEqual([true, undefined]);
  expect(scaling('Timer')).toEqual([false, undefined]);
  expect(scaling('Asked for')).toEqual([true, undefined]);
  expect(scaling('Hours')).toEqual([true, 1.12]);
});

describe('texts with links', () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const text = 'See HTTPS://example.com/a, www.example.org or mail to help@example.com.';
  beforeEach(() => openURL.mockClear());

  it('opens the pressed link', () => {
    renderIn(
      <HyperLinkView linkDefault>
        <AnimatedLabel>{text}</AnimatedLabel>
      </HyperLinkView>,
    );
    expect(screen.getByText(text)).toBeVisible();
    for (const link of ['HTTPS://example.com/a', 'www.example.org', 'help@example.com']) {
      fireEvent.press(screen.getByText(link));
    }
    expect(openURL.mock.calls.flat()).toEqual([
      'https://example.com/a',
      'https://www.example.org/',
      'mailto:help@example.com',
    ]);
  });

  it('passes the link to the caller', () => {
    const onPress = jest.fn();
    renderIn(
      <HyperLinkView onPress={onPress}>
        <AnimatedLabel>{text}</AnimatedLabel>
      </HyperLinkView>,
    );
    fireEvent.press(screen.getByText('www.example.org'));
    expect(onPress).toHaveBeenCalledWith('https://www.example.org');
    expect(openURL).not.toHaveBeenCalled();
  });
});
