import type { ReactNode } from 'react';
import { View } from 'react-native';
import Svg, { Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { BaseCamp, CAMP } from '@/feature/community/challenges/components/threshold/BaseCamp';
import { calculateScale } from '@/feature/community/challenges/components/threshold/calculateScale';
import { type Frame, trail } from '@/feature/community/challenges/components/threshold/outlines';
import { LevelType } from '@/feature/community/challenges/types';

/**
 * The positions of the camps on the trail. Each camp stands for a level of the challenge. `x` counts from the middle of the
 * scene, `y` is a fraction of its height.
 */
export type Camps = Record<LevelType, readonly [x: number, y: number]>;

export type ThemeProps = { width: number; height: number; challenge: number };

type Props = ThemeProps & {
  /** The colours of the sky, from top to bottom. */
  sky: readonly string[];
  trailColor: string;
  camps: Camps;
  /** Draws the landscape for a frame of this size. */
  children: (frame: Frame) => ReactNode;
};

/** The flag above the last camp, at the end of the trail. */
const FLAG = 'M0 0V-44M0 -44H28L21 -35L28 -26H0';

/** Draws a landscape with a trail, and with a camp for each level of the challenge. */
export const Scene = ({ width, height, challenge, sky, trailColor, camps, children }: Props) => {
  const scale = calculateScale();
  const frame = { width: width / scale, height: height / scale };
  const levels = Object.values(LevelType);
  const points = levels.map((level) => {
    const [x, y] = camps[level];
    return [frame.width / 2 + x, frame.height * y] as const;
  });
  const [topX, topY] = points[points.length - 1];
  return (
    <View style={{ width, height }}>
      <Svg height={height} viewBox={`0 0 ${frame.width} ${frame.height}`} width={width}>
        <Defs>
          <LinearGradient id={`sky${challenge}`} x1={0} x2={0} y1={0} y2={1}>
            {sky.map((color, index) => (
              <Stop key={color} offset={index / (sky.length - 1)} stopColor={color} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect fill={`url(#sky${challenge})`} height={frame.height} width={frame.width} />
        {children(frame)}
        <Path
          d={trail([[frame.width / 2, frame.height + 10], ...points])}
          fill="none"
          stroke={trailColor}
          strokeDasharray="2 11"
          strokeLinecap="round"
          strokeWidth={5}
        />
        <G x={topX} y={topY - CAMP.height / 2}>
          <Path d={FLAG} fill="#E5484D" stroke="#FFFFFF" strokeLinejoin="round" strokeWidth={2.5} />
        </G>
      </Svg>
      {levels.map((level, index) => (
        <BaseCamp
          challenge={challenge}
          key={level}
          level={level}
          scale={scale}
          x={points[index][0] - CAMP.width / 2}
          y={points[index][1] - CAMP.height / 2}
        />
      ))}
    </View>
  );
};
