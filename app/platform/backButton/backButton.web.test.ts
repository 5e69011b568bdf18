/** @jest-environment jsdom */
import { backButton } from './backButton.web';

/** Waits until the browser has moved in its history. That takes a few tasks, on slow machines, too. */
const moved = async () => {
  for (let task = 0; task < 20; task++) await new Promise((resolve) => setTimeout(resolve));
};

test("the browser's back button closes screens, and the history follows the open screens", async () => {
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

  // Screens that the app closes itself disappear from the history, so the back and forward buttons don't return to them.
  await show(0);
  await show(1);
  history.forward();
  await moved();
  expect([below, history.state]).toEqual([1, { depth: 1 }]);
  expect(goBack).toHaveBeenCalledTimes(1);

  // A screen that opens while the history is still changing isn't mistaken for a screen that the user leaves.
  below = 0;
  follow();
  below = 1;
  follow();
  await moved();
  expect([below, history.state]).toEqual([1, { depth: 1 }]);
  expect(goBack).toHaveBeenCalledTimes(1);

  // A screen that refuses to close can refuse again.
  goBack.mockImplementation(() => undefined);
  history.back();
  await moved();
  expect([below, history.state]).toEqual([1, { depth: 1 }]);
});

test('calls back handlers before a screen closes, the latest first', async () => {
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

test("Escape calls only the latest back handler, and the page doesn't get the event", () => {
  const answers: string[] = [];
  const listen = (name: string) => backButton.onPress(() => Boolean(answers.push(name)));
  const closeModal = listen('modal');
  const closeMenu = listen('menu');
  document.addEventListener('keyup', () => answers.push('page'));
  const press = () => {
    for (const type of ['keydown', 'keyup'])
      document.body.dispatchEvent(new KeyboardEvent(type, { key: 'Escape', bubbles: true }));
  };
  press();
  closeMenu();
  press();
  closeModal();
  expect(answers).toEqual(['menu', 'modal']);
});
