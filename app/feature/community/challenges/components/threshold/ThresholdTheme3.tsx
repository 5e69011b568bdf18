import { Circle, Path } from 'react-native-svg';
import { hills, mountain, range, scatter } from '@/feature/community/challenges/components/threshold/outlines';
import { Scattered } from '@/feature/community/challenges/components/threshold/Scattered';
import { type Camps, Scene, type ThemeProps } from '@/feature/community/challenges/components/threshold/Scene';

const camps: Camps = {
  level0: [-40, 0.92],
  level1: [-74, 0.75],
  level2: [50, 0.62],
  level3: [-30, 0.44],
  level4: [0, 0.25],
};

const FIR = 'M0 -46L8 -28H4L11 -14H5L14 0H-14L-5 -14H-11L-4 -28H-8Z';

/** A winter's night in the north. */
export const ThresholdTheme3 = (props: ThemeProps) => (
  <Scene {...props} camps={camps} sky={['#0B1737', '#1E4166', '#3F7C8E']} trailColor="#FFD98A">
    {(frame) => {
      const { width, height } = frame;
      const top = height * 0.2;
      const { body, shade } = mountain(frame, top);
      return (
        <>
          {scatter({ ...frame, width: width * 2 }, 0, height * 0.45, 9).map(({ x, y, size }) => (
            <Circle cx={x - width / 2} cy={y} fill="#FFFFFF" key={x} opacity={size - 0.4} r={size} />
          ))}
          {['#5FE3B1', '#7BD8E8', '#A78BE8'].map((color, index) => (
            <Path
              d={hills(frame, height * (0.14 + index * 0.05), 22, 85, index + 1)
                .replace(/^M\S+ \S+?L/, 'M')
                .replace(/L[^L]*Z$/, '')}
              fill="none"
              key={color}
              opacity={0.16}
              stroke={color}
              strokeWidth={height * 0.07}
            />
          ))}
          <Circle cx={width / 2 + 120} cy={height * 0.11} fill="#F5F1DC" r={20} />
          <Circle cx={width / 2 + 112} cy={height * 0.1} fill="#142A4E" r={17} />
          <Path d={range(frame, height * 0.66, height * 0.24, 6, 44)} fill="#3C6484" />
          <Path d={body} fill="#C9DDEB" />
          <Path d={shade} fill="#27476B" opacity={0.4} />
          <Path d={hills(frame, height * 0.73, 12, 80, 3)} fill="#9DBDD3" />
          <Scattered
            color="#24506A"
            depth={height * 0.05}
            frame={frame}
            scale={0.8}
            shape={FIR}
            step={26}
            y={height * 0.76}
          />
          <Path d={hills(frame, height * 0.85, 12, 95, 6)} fill="#E4EFF6" />
          <Scattered
            color="#15384F"
            depth={height * 0.08}
            frame={frame}
            scale={1.2}
            shape={FIR}
            step={36}
            y={height * 0.92}
          />
        </>
      );
    }}
  </Scene>
);
