import { Circle, Path } from 'react-native-svg';
import { hills, mesas, mountain } from '@/feature/community/challenges/components/threshold/outlines';
import { Scattered } from '@/feature/community/challenges/components/threshold/Scattered';
import { type Camps, Scene, type ThemeProps } from '@/feature/community/challenges/components/threshold/Scene';

const camps: Camps = {
  level0: [64, 0.91],
  level1: [-66, 0.76],
  level2: [60, 0.6],
  level3: [-36, 0.43],
  level4: [6, 0.24],
};

const CACTUS = 'M-3 0V-14H-9Q-13 -14 -13 -18V-25H-8V-19H-3V-34Q0 -40 3 -34V-15H8V-22H13V-14Q13 -10 9 -10H3V0Z';

/** A red rock in the desert, in the evening. */
export const ThresholdTheme2 = (props: ThemeProps) => (
  <Scene {...props} camps={camps} sky={['#5B3A78', '#E2736B', '#FFC98A']} trailColor="#FFE7C2">
    {(frame) => {
      const { width, height } = frame;
      const top = height * 0.24;
      const { body, shade } = mountain(frame, top, 46);
      return (
        <>
          <Circle cx={width / 2 - 105} cy={height * 0.36} fill="#FFE3A8" opacity={0.25} r={62} />
          <Circle cx={width / 2 - 105} cy={height * 0.36} fill="#FFE3A8" r={44} />
          <Path d={mesas(frame, height * 0.62, height * 0.2, 4, 110)} fill="#C4656A" />
          <Path d={mesas(frame, height * 0.7, height * 0.16, 9, 84)} fill="#A9484F" />
          <Path d={body} fill="#B9523F" />
          <Path d={shade} fill="#5A1F33" opacity={0.28} />
          <Path d={hills(frame, height * 0.72, 12, 100, 2)} fill="#E39A5B" />
          <Scattered color="#4F7350" depth={height * 0.05} frame={frame} shape={CACTUS} step={58} y={height * 0.76} />
          <Path d={hills(frame, height * 0.85, 14, 80, 5)} fill="#CF7F45" />
          <Scattered
            color="#36573F"
            depth={height * 0.08}
            frame={frame}
            scale={1.4}
            shape={CACTUS}
            step={66}
            y={height * 0.9}
          />
        </>
      );
    }}
  </Scene>
);
