/** The look of a person in sportswear, who stands in a drawing of 300 by 400. */
export type Look = {
  /**
   * Selects the base widths and the hair. If false, a top is drawn as well as the shorts.
   */
  isMale: boolean;
  /** From 0 for a thin person to 1 for a heavy one. */
  weight: number;
  /**
   * The three colours are written into SVG attributes unchanged, so they must be valid SVG
   * colours.
   */
  skin: string;
  /**
   * Seen from behind, this also fills the whole head.
   */
  hair: string;
  clothes: string;
};
export type Pose = 'front' | 'side' | 'back';

/**
 * The axis of the mirror image, which maps x to 300 - x. Several paths contain 150 or 300 as plain
 * numbers, so changing this constant alone would pull the figure apart.
 */
const MIDDLE = 150;

/** Draws the left half, and its mirror image on the right. */
const both = (half: string) => `${half}<g transform="translate(${2 * MIDDLE}) scale(-1 1)">${half}</g>`;

const limb = (path: string, width: number, color: string) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * `x` is the centre of the leg and `thigh` its full width at the top. The heights are fixed, from
 * 222 down to 368, where the shoe overlaps the ankle by 2.
 */
const leg = (x: number, thigh: number, skin: string) => {
  // Half widths, unlike `thigh`. A thigh of 27 gives about 10 at the knee, 10.5 at the calf and
  // 6.75 at the ankle.
  const [knee, calf, ankle] = [thigh * 0.37, thigh * 0.39, thigh * 0.25];
  return `<path d="M${x - thigh / 2} 222Q${x - thigh / 2} 262 ${x - knee} 296Q${x - calf - 2} 318 ${x - ankle} 368H${x + ankle}Q${x + calf + 2} 318 ${x + knee} 296Q${x + thigh / 2} 262 ${x + thigh / 2} 222z" fill="${skin}"/>`;
};

/** Draws the person from the front or the back. The outline is the same. */
const upright = ({ isMale, weight, skin, hair, clothes }: Look, isBehind: boolean) => {
  // This and the next three values are x positions of the left edge of the body, so a smaller
  // number means a wider person. Weight acts most on the waist: for a man it goes from 120 to 103,
  // while the shoulder only goes from 106 to 103.
  const shoulder = MIDDLE - (isMale ? 44 : 36) - 3 * weight;
  const chest = MIDDLE - (isMale ? 37 : 31) - 6 * weight;
  const waist = MIDDLE - (isMale ? 30 : 24) - 17 * weight;
  const hip = MIDDLE - (isMale ? 33 : 36) - 11 * weight;
  const thigh = 27 + 9 * weight;
  // Puts the outer edge of the leg exactly below the hip. For a thin man the hip is at 117 and the
  // thigh is 27 wide, so the centre is 130.5.
  const stance = hip + thigh / 2;
  const arm = 13 + 5 * weight;
  // Only the left half of the torso and neck, closed along the middle so that it meets its mirror
  // image there.
  const outline = `M142 84v20Q${shoulder + 8} 108 ${shoulder} 120Q${chest - 2} 136 ${chest} 150Q${waist + 1} 172 ${waist} 184Q${hip + 2} 200 ${hip} 216L${hip + 2} 232H${MIDDLE}V84z`;
  const lines = isBehind
    ? 'M150 116V196M133 128q5 12 2 24'
    : `M150 156V198M${isMale ? 'M128 146q12 8 20 2' : '130 200'}`;
  // Within each half, the torso covers the tops of the leg and arm, and the shorts cover the
  // torso. The top is one path across both sides, so it contains its own mirrored values: 288 -
  // `shoulder` is the counterpart of `shoulder` + 12.
  return `
    ${both(
      `${leg(stance, thigh, skin)}<path d="M${stance - 9} 366h20v12h-26q0-9 6-12z" fill="#F5F7FA"/>
       ${limb(`M${shoulder + 5} 122L${shoulder - 8 - 5 * weight} 172L${shoulder - 11 - 8 * weight} 218`, arm, skin)}
       <path d="${outline}" fill="${skin}"/>
       <path d="M${waist - 2} 198L${hip} 214L${stance - thigh / 2 - 1} 252H${stance + thigh / 2 + 1}L${MIDDLE} 232V198z" fill="${clothes}"/>`,
    )}
    ${
      isMale
        ? ''
        : `<path d="M${shoulder + 12} 108L${chest} 132V156H${300 - chest}V132L${288 - shoulder} 108H${280 - shoulder}Q150 ${isBehind ? 130 : 142} ${shoulder + 20} 108z" fill="${clothes}"/>`
    }
    <path d="${isMale || isBehind ? lines : 'M150 164v28'}" fill="none" stroke="#000" stroke-opacity=".13" stroke-width="2" stroke-linecap="round"/>
    <ellipse cx="150" cy="66" rx="19" ry="24" fill="${isBehind ? hair : skin}"/>
    ${
      isBehind
        ? isMale
          ? `<path d="M136 78q14 10 28 0l-2 12h-24z" fill="${skin}"/>`
          : `<path d="M144 80q6-4 12 0q5 22-6 44q-11-22-6-44z" fill="${hair}"/>`
        : `<path d="M130 66q-2-28 20-28t20 28q-4-14-13-16q-14 5-22 2q-4 5-5 14z" fill="${hair}"/>
           <circle cx="142.5" cy="67" r="1.8" fill="#2B2320"/><circle cx="157.5" cy="67" r="1.8" fill="#2B2320"/>
           <path d="M144 77q6 4 12 0" fill="none" stroke="#2B2320" stroke-width="1.6" stroke-linecap="round"/>`
    }`;
};

/** Draws the person from the side, looking to the right. */
const fromTheSide = ({ isMale, weight, skin, hair, clothes }: Look) => {
  // Front edges grow to the right with weight, the belly from 167 to 188, whereas `seat` moves
  // left from 124 to 117.
  const belly = 167 + 21 * weight;
  const chest = 171 + 5 * weight;
  const seat = 124 - 7 * weight;
  const thigh = 30 + 9 * weight;
  // One leg and one arm are enough, since the other side is hidden. The shorts reach 1 beyond the
  // thigh on both sides: a thigh of 30 spans 134 to 164, the shorts 133 to 165.
  return `
    ${leg(149, thigh, skin)}<path d="M139 366h18q14 2 17 12h-35z" fill="#F5F7FA"/>
    <path d="M143 82h16v22Q${chest} 116 ${chest} 136Q${belly - 4} 156 ${belly} 180Q${belly} 200 ${belly - 8} 216L164 232H136Q${seat} 212 133 192V176Q126 150 128 128Q130 108 143 102z" fill="${skin}"/>
    ${isMale ? '' : `<path d="M129 118Q150 104 ${chest} 122Q${chest + 8} 140 ${chest - 2} 154L128 152z" fill="${clothes}"/>`}
    <path d="M133 196Q150 203 ${belly} 196Q${belly} 214 ${150 + thigh / 2} 228V252H${148 - thigh / 2}V232Q${seat - 4} 212 133 196z" fill="${clothes}"/>
    ${limb('M148 124L145 172L152 216', 13 + 5 * weight, skin)}
    <path d="M141 124L138 172" stroke="#000" stroke-opacity=".1" stroke-width="2" stroke-linecap="round"/>
    <ellipse cx="152" cy="66" rx="19" ry="24" fill="${skin}"/><path d="M169 66l5 6h-5z" fill="${skin}"/>
    <path d="M166 50q-8-14-20-11q-18 4-15 28q2 14 9 18q6-8 5-20q14-2 21-15z" fill="${hair}"/>
    ${isMale ? '' : `<path d="M134 58q-16 6-12 34q2 10 8 16q0-20 8-34z" fill="${hair}"/>`}
    <circle cx="163" cy="66" r="1.8" fill="#2B2320"/>
    <path d="M163 78q3 1 6-1" fill="none" stroke="#2B2320" stroke-width="1.6" stroke-linecap="round"/>`;
};

/** The content of the drawing, without a background. */
export const drawPerson = (pose: Pose, look: Look) =>
  pose === 'side' ? fromTheSide(look) : upright(look, pose === 'back');
