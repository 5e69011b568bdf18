import { screen } from '@testing-library/react-native';
import { ProgressBar } from '@/ui/charts/progressBar/ProgressBar';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('screen readers read the name and amount of each segment', () => {
  renderIn(
    <ProgressBar
      data={[
        { progress: 29.6, color: 'red', label: 'Protein', progressValue: '150g', progressLabel: '30' },
        { progress: 70.4, color: 'gray', label: 'Carbs + Fat', progressValue: '', progressLabel: '' },
      ]}
    />,
  );
  screen.getByLabelText('Protein 30% 150g, Carbs + Fat 70%');
  screen.getByText('30% 150g');
  screen.rerender(<ProgressBar data={[{ progress: 45, color: 'green' }]} />);
  screen.getByLabelText('45%');
  expect(screen.queryByText(/./)).toBeNull();
});
