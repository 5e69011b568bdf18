import { isIOS } from '../engine/world';
import type { Props } from './view';

/* Converts the styles of views to CSS. */

export const colorOf = (given: any): string | undefined => {
  if (typeof given === 'string') return given;
  if (typeof given === 'number') {
    const bits = given >>> 0;
    return `rgba(${(bits >> 16) & 255},${(bits >> 8) & 255},${bits & 255},${(bits >>> 24) / 255})`;
  }
  return given?.dynamic ? colorOf(given.dynamic.light) : undefined;
};
const length = (given: any) => (typeof given === 'number' ? `${given}px` : given);

const transformOf = (transform: any) =>
  Array.isArray(transform)
    ? transform
        .flatMap((one) => Object.entries<any>(one))
        .map(([name, given]) => {
          if (name === 'matrix') return given.length === 16 ? `matrix3d(${given})` : `matrix(${given})`;
          if (name === 'translate') return `translate(${given.map(length)})`;
          return `${name}(${/^translate|perspective/.test(name) ? length(given) : typeof given === 'number' && /^rot|^skew/.test(name) ? `${given}rad` : given})`;
        })
        .join(' ')
    : '';

const shadowOf = (props: Props) => {
  if (Array.isArray(props.boxShadow) && props.boxShadow.length)
    return props.boxShadow
      .map(
        (one: any) =>
          `${one.inset ? 'inset ' : ''}${one.offsetX ?? 0}px ${one.offsetY ?? 0}px ${one.blurRadius ?? 0}px ${one.spreadDistance ?? 0}px ${colorOf(one.color) ?? '#0004'}`,
      )
      .join();
  if (!isIOS && props.elevation) return `0 ${props.elevation / 2}px ${props.elevation}px #0004`;
  if (isIOS && props.shadowOpacity)
    return `${props.shadowOffset?.width ?? 0}px ${props.shadowOffset?.height ?? 0}px ${props.shadowRadius ?? 3}px rgba(0,0,0,${props.shadowOpacity})`;
  return '';
};

const SIDES = ['Top', 'Left', 'Right', 'Bottom'];
const CORNERS = ['TopLeft', 'TopRight', 'BottomLeft', 'BottomRight'];

export const looksOf = (props: Props): Record<string, string> => {
  const looks: Record<string, string> = {
    backgroundColor: colorOf(props.backgroundColor) ?? '',
    opacity: props.opacity ?? '',
    transform: transformOf(props.transform),
    transformOrigin: Array.isArray(props.transformOrigin) ? props.transformOrigin.map(length).join(' ') : '',
    zIndex: props.zIndex ?? '',
    boxShadow: shadowOf(props),
    display: props.display === 'none' ? 'none' : '',
    backfaceVisibility: props.backfaceVisibility ?? '',
  };
  for (const side of SIDES) {
    const width =
      props[`border${side}Width`] ?? (/t$/.test(side) ? props.borderHorizontalWidth : undefined) ?? props.borderWidth;
    looks[`border${side}Width`] = width ? `${width}px` : '';
    looks[`border${side}Color`] = width
      ? (colorOf(props[`border${side}Color`]) ?? colorOf(props.borderColor) ?? '#000')
      : '';
    looks[`border${side}Style`] = width ? (props.borderStyle ?? 'solid') : '';
  }
  for (const corner of CORNERS)
    looks[`border${corner}Radius`] = length(props[`border${corner}Radius`] ?? props.borderRadius) ?? '';
  return looks;
};

/** Converts a text shadow to CSS. An iPhone doesn't draw a shadow without an offset. */
const textShadowOf = ({ textShadowOffset, textShadowRadius = 0, textShadowColor }: Props) => {
  if (!(isIOS ? textShadowOffset : textShadowOffset || textShadowRadius)) return '';
  const { width = 0, height = 0 } = textShadowOffset ?? {};
  return `${width}px ${height}px ${textShadowRadius}px ${colorOf(textShadowColor) ?? '#0008'}`;
};

export const textLooksOf = (props: Props): Record<string, string> => ({
  color: colorOf(props.color) ?? '',
  fontFamily: props.fontFamily ? `"${props.fontFamily}", System` : '',
  fontSize: length(props.fontSize) ?? '',
  fontWeight: props.fontWeight ?? '',
  fontStyle: props.fontStyle ?? '',
  letterSpacing: length(props.letterSpacing) ?? '',
  textAlign: props.textAlign === 'auto' ? '' : (props.textAlign ?? ''),
  textDecoration: props.textDecorationLine === 'none' ? '' : (props.textDecorationLine ?? ''),
  textShadow: textShadowOf(props),
  textTransform: props.textTransform ?? '',
});
