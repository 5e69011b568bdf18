import type { Picture } from './types';

const things: Record<string, { body: string }> = require('@iconify-json/fluent-emoji-flat/icons.json').icons;

/** Each list goes from dark to light. */
const blues = ['#163D73', '#0F57A8', '#1F77D6', '#3D9BF2', '#6CB3F6', '#9CCEFA'];
const oranges = ['#A8480A', '#D05F0E', '#EC7C18', '#FB9A32', '#FFB562', '#FFCB8A'];
const yellows = ['#241F20', '#7A6212', '#D4A80D', '#FFCA10', '#FFDC60', '#FFEDAF'];

const brightness = (color: string) => {
  const [red, green, blue] = color
    .replace(/^#(.)(.)(.)$/, '#$1$1$2$2$3$3')
    .match(/\w\w/g)!
    .map((part) => Number.parseInt(part, 16));
  return (299 * red + 587 * green + 114 * blue) / 255_000;
};

/**
 * An object from Fluent Emoji in other colours. The darkest colour is replaced by the darkest tint, and so on. Almost white
 * colours become white.
 */
const tinted = (name: string, tints: string[]) => {
  const { body } = things[name];
  const color = /#[\da-f]{3,6}\b/gi;
  const darkToLight = [...new Set(body.match(color))]
    .filter((own) => brightness(own) < 0.87)
    .sort((one, other) => brightness(one) - brightness(other));
  return body.replace(color, (own) => {
    const place = (darkToLight.indexOf(own) + 1) / (darkToLight.length + 1);
    return place ? tints[Math.round(place * (tints.length - 1))] : '#FFFFFF';
  });
};

/**
 * A small illustration: a blue object on a light circle, and a smaller orange one that adds a detail. The circle is
 * transparent, so that it fits light and dark screens.
 */
export const scene = (subject: string, detail?: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 140">
    <circle cx="80" cy="70" r="64" fill="#0F70D7" opacity=".12"/>
    <circle cx="17" cy="40" r="4" fill="#FFB562"/>
    <circle cx="144" cy="28" r="3" fill="#6CB3F6"/>
    <path d="M17 106v8m-4-4h8" stroke="#6CB3F6" stroke-width="2.5" stroke-linecap="round"/>
    <g transform="translate(${detail ? 31 : 36} ${detail ? 20 : 26}) scale(2.75)">${tinted(subject, blues)}</g>
    ${detail ? `<g transform="translate(90 74) scale(1.6)">${tinted(detail, oranges)}</g>` : ''}
  </svg>`,
  size: [160, 140],
});

/** A single object in the colours of the redesigned app. */
export const thing = (name: string, size: number): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${tinted(name, yellows)}</svg>`,
  size,
});

/** A picture of a sport for the top of a screen. It is as wide as a tablet, and phones show its middle. */
export const backdrop = (name: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1100 332">
    <path fill="#2F80CF" d="M0 0h1100v332H0z"/>
    <path fill="#FFFFFF" fill-opacity=".14" d="M390 0h90L370 332H280zM520 0h40L450 332H410zM90 0h90L70 332H-20zM220 0h40L150 332H110z"/>
    <circle cx="612" cy="128" r="118" fill="#FFFFFF" fill-opacity=".16"/>
    <g transform="translate(516 32) scale(6)">${tinted(name, oranges)}</g>
  </svg>`,
  size: [1100, 332],
});

/** A picture of a sport that is so light that dark text on it is readable. It is transparent. */
export const paleBackdrop = (name: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 338 208">
    <path fill="#FFFFFF" fill-opacity=".45" d="M70 0h50L12 208H-38zM150 0h22L64 208H42z"/>
    <circle cx="232" cy="88" r="78" fill="#FFFFFF" fill-opacity=".6"/>
    <g transform="translate(172 22) scale(3.75)" opacity=".4">${tinted(name, blues)}</g>
  </svg>`,
  size: [338, 208],
});
