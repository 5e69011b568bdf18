/** @jest-environment jsdom */
import { backButton } from './backButton.web';

const moved = () => new Promise((resolve) => setTimeout(resolve, 50));

test('the browser’s back button closes screens, and its history keeps step with them', async () => {
  let below = 0;
  const goBack = jest.fn((count: number) => {
    below -= count;
  });
  const follow = backButton.follow(() => below, goBack);
  const show = async (depth: number) => {
    below = depth;
    follow();
    await moved();
  };

  await show(3);
  history.back();
  await moved();
  expect([below, history.state]).toEqual([2, { depth: 2 }]);

  // Screens that the app closes itself are no longer gone back to, and the forward button has nothing to bring back.
  await show(0);
  await show(1);
  history.forward();
  await moved();
  expect([below, history.state]).toEqual([1, { depth: 1 }]);
  expect(goBack).toHaveBeenCalledTimes(1);

  // A screen that opens while the history still moves is not taken for one that the user leaves.
  below = 0;
  follow();
  below = 1;
  follow();
  await moved();
  expect([below, history.state]).toEqual([1, { depth: 1 }]);
  expect(goBack).toHaveBeenCalledTimes(1);

  // A screen that refuses to be left can refuse again.
  goBack.mockImplementation(() => undefined);
  history.back();
  await moved();
  expect([below, history.state]).toEqual([1, { depth: 1 }]);
});

test('whoever listens is asked before a screen is left, the latest first', async () => {
  let below = 1;
  const goBack = jest.fn((count: number) => {
    below -= count;
  });
  backButton.follow(() => below, goBack);
  const answers: string[] = [];
  const listen = (name: string, isHandled: boolean) =>
    backButton.onPress(() => {
      answers.push(name);
      return isHandled;
    });
  const press = async () => {
    history.back();
    await moved();
  };

  listen('screen', false);
  const closeSheet = listen('sheet', true);
  await press();
  expect([answers, below, history.state]).toEqual([['sheet'], 1, { depth: 2 }]);

  closeSheet();
  await press();
  expect([answers, below, history.state]).toEqual([['sheet', 'screen'], 0, { depth: 1 }]);
});
