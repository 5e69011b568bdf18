import Svg, { G, Path } from 'react-native-svg';
import { colorTable } from '@/common/theme/colorTable';
import { BODY, bodyShapeOf } from '@/feature/progress/bodyStats/bodyShapes';

type Props = {
  width?: number;
  height?: number;
  sex?: string;
  /** The name of the field with the focus. Fields that aren't measured with a tape highlight nothing. */
  bodyPart?: string;
};

const { lightGray, gray19, orange } = colorTable.colors;

/** Draws a body with the places where it is measured. The place of the selected field is coloured. */
export const BodyCountour = ({ width = 190, height = BODY.height, sex = 'female', bodyPart = 'neck' }: Props) => {
  const { outline, tapes } = bodyShapeOf(sex);
  return (
    <Svg height={height} viewBox={`${BODY.middle - BODY.width / 2} 0 ${BODY.width} ${BODY.height}`} width={width}>
      <Path d={outline} fill={lightGray} />
      <G transform={`translate(${2 * BODY.middle} 0) scale(-1 1)`}>
        <Path d={outline} fill={lightGray} />
      </G>
      {Object.entries(tapes).map(([part, line]) => (
        <Path
          key={part}
          d={line}
          fill="none"
          stroke={part === bodyPart ? orange : gray19}
          strokeLinecap="round"
          strokeWidth={part === bodyPart ? 4 : 1}
        />
      ))}
    </Svg>
  );
};
