import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { StarRating } from '@/ui/slider/stars/StarRating';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it.each(['classic', 'redesigned'] as const)(
  'fills the stars at once and tells each rating after its pulse (%s)',
  (look) => {
    const onRating = jest.fn();
    renderIn(<StarRating onRatingCallback={onRating} />, { look });
    const press = (star: number) => fireEvent.press(screen.getByTestId(`test:id/star_rating-${star}`));
    const pulse = () => act(() => jest.advanceTimersByTime(500));
    const countFilled = () => screen.getAllByRole('button', { selected: true }).length;

    press(4);
    expect(countFilled()).toBe(4);
    expect(onRating).not.toHaveBeenCalled();
    pulse();
    press(2);
    expect(countFilled()).toBe(2);
    pulse();
    expect(onRating.mock.calls.flat()).toEqual([4, 2]);

    // The second press ends the first pulse, which still passes on its rating.
    press(5);
    press(5);
    expect(onRating.mock.calls.flat()).toEqual([4, 2, 5]);
    pulse();
    expect(onRating.mock.calls.flat()).toEqual([4, 2, 5, 5]);
  },
);
