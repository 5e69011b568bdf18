import { screen } from '@testing-library/react-native';
import { strings } from '@/core/strings/strings';
import { ProgramFailure } from '@/feature/training/programs/components/ProgramFailure';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  ['no reception is', false, strings.nullScreen.connection.title],
  ['the server is in trouble', true, strings.nullScreen.somethingWentWrong.title],
])('programs that couldn’t be loaded say why: %s', (_why, connectivityInfo, words) => {
  renderIn(<ProgramFailure />, { slices: { connectivityState: { connectivityInfo } } });
  expect(screen.getByText(words)).toBeTruthy();
});
