import Svg, { Ellipse, Polygon } from 'react-native-svg';

type Props = { width: number; height: number; opacity?: number; color: string };

/** Draws a bar as a block that is seen from slightly above. A smaller `height` hides the lower part of the block. */
export const BarShape = ({ width, height, opacity = 1, color }: Props) => {
  const front = `${width},319.226 ${width - 0.116},17.748 0.765,17.748 2,320`;
  const top = `${width},0 22.887,0 0.57,18.47 ${width + 1},18.47`;
  return (
    <Svg height={height} width={width}>
      <Polygon fill={color} fillOpacity={opacity} points={front} />
      <Polygon fill="white" fillOpacity={0.8} points={front} />
      <Polygon fill={color} fillOpacity={opacity} points={top} />
      <Polygon fill="white" fillOpacity={0.75} points={top} />
      <Ellipse cx={width / 2} cy={10} fill="#101010" fillOpacity={0.04} rx={30} ry={6} />
    </Svg>
  );
};
