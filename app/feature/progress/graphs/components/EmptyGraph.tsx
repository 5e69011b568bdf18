import { strings } from '@/core/strings/strings';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { graphNullText, graphNullTitle } = strings.graphView;

/** Shown instead of a chart without points. */
export const EmptyGraph = () => (
  <NullScreen
    size={NullScreen.Size.Medium}
    text={graphNullText}
    title={graphNullTitle}
    type={NullScreen.Type.NutritionGraph}
  />
);
