import { Circle, Ellipse, G, Path } from 'react-native-svg';
import { hills, mountain, range } from '@/feature/community/challenges/components/threshold/outlines';
import { Scattered } from '@/feature/community/challenges/components/threshold/Scattered';
import { type Camps, Scene, type ThemeProps } from '@/feature/community/challenges/components/threshold/Scene';

const camps: Camps = {
  level0: [-70, 0.91],
  level1: [62, 0.74],
  level2: [-58, 0.57],
  level3: [40, 0.4],
  level4: [0, 0.22],
};

const PINE = 'M0 -34L9 -18H5L12 -6H2V0H-2V-6H-12L-5 -18H-9Z';

/** A snowy summit above green hills. */
export const ThresholdTheme1 = (props: ThemeProps) => (
  <Scene {...props} camps={camps} sky={['#6DB9EE', '#D9F0FB']} trailColor="#FFF6D6">
    {(frame) => {
      const { width, height } = frame;
      const top = height * 0.17;
      const { body, shade, cap } = mountain(frame, top);
      return (
        <>
          <Circle cx={width / 2 + 130} cy={height * 0.1} fill="#FFE9A3" r={26} />
          {[-120, 95, 250, -270].map((x, index) => (
            <G fill="#FFFFFF" key={x} opacity={0.85} x={width / 2 + x} y={height * (0.13 + (index % 2) * 0.09)}>
              <Ellipse rx={34} ry={9} />
              <Ellipse cx={-8} cy={-8} rx={16} ry={11} />
              <Ellipse cx={12} cy={-5} rx={13} ry={9} />
            </G>
          ))}
          <Path d={range(frame, height * 0.62, height * 0.26, 3, 48)} fill="#A9CDE3" />
          <Path d={range(frame, height * 0.7, height * 0.22, 8, 40)} fill="#86B3CF" />
          <Path d={body} fill="#7C93A8" />
          <Path d={cap} fill="#FFFFFF" />
          <Path d={shade} fill="#2F4A63" opacity={0.22} />
          <Path d={hills(frame, height * 0.72, 14, 70, 1)} fill="#7DB46C" />
          <Scattered color="#3F7D4E" depth={height * 0.05} frame={frame} shape={PINE} step={26} y={height * 0.74} />
          <Path d={hills(frame, height * 0.84, 12, 90, 4)} fill="#5E9C57" />
          <Scattered
            color="#2E6541"
            depth={height * 0.1}
            frame={frame}
            scale={1.3}
            shape={PINE}
            step={34}
            y={height * 0.88}
          />
        </>
      );
    }}
  </Scene>
);
