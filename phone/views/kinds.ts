import { colorOf } from '../screen/looks';
import { type Kind, type Props, propsOf } from '../screen/view';
import { animation } from './animation';
import { camera } from './camera';
import { dates, slider, spinner, toggle } from './controls';
import { drawing } from './drawing';
import { line, lines } from './fields';
import { overlay } from './overlay';
import { paragraph } from './paragraph';
import { picture } from './picture';
import { safeArea, safeAreaProvider } from './safeArea';
import { scroller } from './scroller';
import { video } from './video';
import { webPage } from './webPage';

/* The kinds of views, by React Native's names. All others are plain boxes. */

const gradient: Kind = {
  looks: ({ colors = [], locations, startPoint, endPoint }) => {
    const [[x1, y1], [x2, y2]] = [startPoint ?? [0.5, 0], endPoint ?? [0.5, 1]];
    const angle = (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI + 90;
    const stops = colors.map(
      (color: number, index: number) => `${colorOf(color)} ${locations ? `${locations[index] * 100}%` : ''}`,
    );
    return { backgroundImage: colors.length > 1 ? `linear-gradient(${angle}deg,${stops})` : '' };
  },
};

/**
 * A screen of the navigation. The system hides it when it is no longer in front. Unlike with `display: none`, its lists can
 * still scroll.
 */
const navigated: Kind = {
  looks: ({ activityState }) => {
    const visibility = activityState === 0 ? 'hidden' : '';
    return { visibility, contentVisibility: visibility };
  },
};

/** Reports a text outside of a `<Text>`, which no phone shows. */
const strayText: Kind = {
  update: (view) => console.error(`"${propsOf(view).text}" stands outside of a <Text>`),
};

const plain: Kind = {};
const kinds: [RegExp, Kind<any>][] = [
  [/^RCT(Selectable)?Text$/, paragraph],
  [/^RCTRawText$/, strayText],
  [/^RCTMultilineTextInputView$/, lines],
  [/^(RCTSinglelineTextInputView|AndroidTextInput)$/, line],
  [/^(RCTScrollView|AndroidHorizontalScrollView)$/, scroller],
  [/^RCT(Image|TextInlineImage)/, picture],
  [/^(RCT|Android)?Switch$/, toggle],
  [/^RNCSlider$/, slider],
  [/^RNDateTimePicker$/, dates],
  [/^(RCT)?ModalHostView$|^RNSFullWindowOverlay$/, overlay],
  [/ExpoCamera$/, camera],
  [/LinearGradient$/, gradient],
  [/^RNCSafeAreaProvider$/, safeAreaProvider],
  [/^RNCSafeAreaView$/, safeArea],
  [/^RNS(Modal)?Screen$/, navigated],
  [/ActivityIndicator|^AndroidProgressBar$/, spinner],
  [/^RNSVGSvgView/, drawing],
  [/^RNCWebView$/, webPage],
  [/^LottieAnimationView$/, animation],
  [/ExpoVideo_(Surface|Texture)?VideoView$/, video],
];
export const kindOf = (name: string, { multiline }: Props = {}): Kind<any> =>
  multiline && name === 'AndroidTextInput' ? lines : (kinds.find(([pattern]) => pattern.test(name))?.[1] ?? plain);
