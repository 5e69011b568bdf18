import { fireEvent, screen } from '@testing-library/react-native';
import { PlanType } from '@/common/programs/types';
import { PhaseSummary } from '@/feature/training/programs/components/PhaseSummary';
import { convertPlanForRendering } from '@/feature/training/programs/phaseRendering';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('only instructions that are too long for their space can be expanded', () => {
  const instruction = 'Two runs a week.';
  const phase = convertPlanForRendering({ id: 1, name: 'Base', planType: PlanType.Regular, instruction });
  if (phase) renderIn(<PhaseSummary phase={phase} />);
  const setHeight = (height: number) =>
    fireEvent(screen.getByText(instruction), 'layout', { nativeEvent: { layout: { height } } });
  setHeight(60);
  expect(screen.queryByText('Read more')).toBeNull();
  setHeight(120);
  fireEvent.press(screen.getByText('Read more'));
  screen.getByText('Read less');
});
