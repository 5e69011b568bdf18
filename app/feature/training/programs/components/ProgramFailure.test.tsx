import { screen } from '@testing-library/react-native';
import { strings } from '@/core/strings/strings';
import { ProgramFailure } from '@/feature/training/programs/components/ProgramFailure';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  ['no connection', false, strings.nullScreen.connection.title],
  ['an error of the server', true, strings.nullScreen.somethingWentWrong.title],
])("programs that couldn't be loaded show the reason: %s", (_why, connectivityInfo, words) => {
  renderIn(<ProgramFailure />, { slices: { connectivityState: { connectivityInfo } } });
  expect(screen.getByText(words)).toBeTruthy();
});
