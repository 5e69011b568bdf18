import { HABIT_CATEGORIES, HABIT_TYPES, type HabitCategory, type HabitType } from '@/feature/progress/habits/types';

type HabitTemplate = {
  type: HabitType | '';
  /** The title of the type, which is also the name of such a habit. */
  title: string;
  /** The description of what to do. */
  description: string;
  /** Tells trainers which clients the habit suits. */
  summaryTrainer: string;
  /** Tells clients how to begin with the habit. */
  summaryClient: string;
};

type CategoryTemplate = { category: HabitCategory | ''; title: string; items: HabitTemplate[] };

export const HABIT_TEMPLATE: HabitTemplate = {
  type: '',
  title: '',
  description: '',
  summaryTrainer: '',
  summaryClient: '',
};

/** The built-in habits. */
export const LIST: CategoryTemplate[] = [
  {
    category: HABIT_CATEGORIES.nutritionPortionGuides,
    title: 'Nutrition Portion Guides',
    items: [
      {
        type: HABIT_TYPES.eatProtein,
        title: 'Eat protein',
        description: 'Have a portion of protein with every meal, measured with the palm of the hand.',
        summaryTrainer: 'A first step for clients who snack a lot: protein keeps them full and helps them to recover.',
        summaryClient: 'Protein keeps you full and helps your muscles to recover. Put it on your plate first.',
      },
      {
        type: HABIT_TYPES.eatGoodFats,
        title: 'Eat good fats',
        description: 'Have a thumb of healthy fats with every meal, such as nuts, olive oil or avocado.',
        summaryTrainer: 'Suits clients who avoid all fat, or who get most of theirs from fried food.',
        summaryClient: 'Your body needs fats. Choose those from nuts, seeds, fish and oils over fried ones.',
      },
      {
        type: HABIT_TYPES.eatComplexCarbs,
        title: 'Eat complex carbs',
        description: 'Have a cupped hand of whole grains, beans or starchy vegetables with every meal.',
        summaryTrainer: 'Suits clients whose energy drops in the afternoon, or who live on white bread and sweets.',
        summaryClient:
          'Whole grains, beans and potatoes give you energy that lasts. Trade them for white bread and sweets.',
      },
      {
        type: HABIT_TYPES.eatVeggies,
        title: 'Eat veggies',
        description: 'Have a fist of vegetables with every meal.',
        summaryTrainer:
          'Works for almost everyone: more volume, more fibre and fewer calories, with nothing forbidden.',
        summaryClient: 'Start with those that you like. Frozen and raw vegetables count as well.',
      },
      {
        type: HABIT_TYPES.followPortionGuides,
        title: 'Follow portion guides',
        description: 'Put a whole meal together with your hands: protein, vegetables, carbs and fats.',
        summaryTrainer: 'For clients who have practised single portions. It takes the place of counting calories.',
        summaryClient: 'Your hands are always with you, and they fit your size. No scales, no counting.',
      },
    ],
  },
  {
    category: HABIT_CATEGORIES.nutrition,
    title: 'Nutrition',
    items: [
      {
        type: HABIT_TYPES.practiceEatingSlowly,
        title: 'Practice eating slowly',
        description: 'Take at least 20 minutes for a meal.',
        summaryTrainer: 'Suits clients who overeat without noticing. It changes how they eat before what they eat.',
        summaryClient: 'Put your fork down between bites. Your body takes some 20 minutes to notice that it is full.',
      },
      {
        type: HABIT_TYPES.eatUntilAlmostFull,
        title: 'Eat until almost full',
        description: 'Stop eating when you are no longer hungry, and before you are full.',
        summaryTrainer: 'Best after a few weeks of eating slowly, when clients feel the difference.',
        summaryClient:
          'Pause when half of your plate is empty. If you could go for a walk right now, you have had enough.',
      },
      {
        type: HABIT_TYPES.prepareYourOwnMeal,
        title: 'Prepare your own meal',
        description: 'Cook or put together one meal of the day yourself.',
        summaryTrainer: 'For clients who eat out a lot. One meal a day is plenty to begin with.',
        summaryClient: 'It doesn’t have to be a feast: a bowl of oats or a good sandwich counts.',
      },
      {
        type: HABIT_TYPES.mealPrep,
        title: 'Meal prep',
        description: 'Prepare meals or parts of them for the days to come.',
        summaryTrainer: 'For busy clients whose plans fail on weekdays. Once or twice a week is enough.',
        summaryClient: 'Cook double and keep half, or wash and cut vegetables for three days.',
      },
      {
        type: HABIT_TYPES.drinkOnlyZeroCalorieDrinks,
        title: 'Drink only zero-calorie drinks',
        description: 'Drink water, tea, black coffee or other drinks without calories.',
        summaryTrainer: 'Often the quickest saving for clients who drink juice, soda or sweet coffee.',
        summaryClient: 'Try sparkling water with lemon or berries when you miss the taste of something sweet.',
      },
      {
        type: HABIT_TYPES.keepHydrated,
        title: 'Keep hydrated',
        description: 'Drink water regularly, from the morning on.',
        summaryTrainer: 'An easy win for clients with headaches, or who take thirst for hunger.',
        summaryClient: 'Begin the day with a glass of water, and keep a bottle where you can see it.',
      },
      {
        type: HABIT_TYPES.abstainFromAlcohol,
        title: 'Abstain from alcohol',
        description: 'Have a day without alcohol.',
        summaryTrainer: 'Helps sleep, recovery and weight. Start with a few days of the week.',
        summaryClient: 'Have something else at hand for the moment when you would usually have a drink.',
      },
    ],
  },
  {
    category: HABIT_CATEGORIES.activeLiving,
    title: 'Active Living / Movement',
    items: [
      {
        type: HABIT_TYPES.getYourStepsIn,
        title: 'Get your steps in',
        description: 'Reach your number of steps for the day.',
        summaryTrainer: 'Suits clients who sit all day. Add some 1,000 steps to what they do now.',
        summaryClient: 'Walk while you are on the phone, or get off one stop early.',
      },
      {
        type: HABIT_TYPES.takeAMoreActiveRoute,
        title: 'Take a more active route',
        description: 'Choose the way that makes you move: stairs, a bike, a walk.',
        summaryTrainer: 'Brings movement into the day of clients who have no time to train.',
        summaryClient: 'Take the stairs, or park at the far end. Small ways add up over a week.',
      },
      {
        type: HABIT_TYPES.makeItEasierToWorkout,
        title: 'Make it easier to work out',
        description: 'Remove one thing that keeps you from your workout.',
        summaryTrainer: 'For clients who plan their workouts and then miss them.',
        summaryClient: 'Pack your bag the night before, or lay your clothes out next to your bed.',
      },
      {
        type: HABIT_TYPES.doAnEnjoyableActivity,
        title: 'Do an enjoyable activity',
        description: 'Move in a way that is fun: dance, play, garden.',
        summaryTrainer: 'Takes the pressure off clients for whom exercise is a duty.',
        summaryClient: 'It counts when your heart beats faster and you would do it again tomorrow.',
      },
      {
        type: HABIT_TYPES.recruitSocialSupport,
        title: 'Recruit social support',
        description: 'Get somebody to join you, or tell them what you are up to.',
        summaryTrainer: 'Clients who train with a friend stay longer. Let them choose whom they ask.',
        summaryClient: 'Ask a friend along, or send somebody a message once you are done.',
      },
      {
        type: HABIT_TYPES.rewardYourselfAfterAWorkout,
        title: 'Reward yourself after a workout',
        description: 'Follow a workout with something that you look forward to.',
        summaryTrainer: 'Helps clients in their first weeks, while results are still to come.',
        summaryClient: 'A long shower, your favourite series, a coffee in the sun: whatever makes you smile.',
      },
    ],
  },
  {
    category: HABIT_CATEGORIES.mindfulness,
    title: 'Mindfulness',
    items: [
      {
        type: HABIT_TYPES.practiceMindfulness,
        title: 'Practice mindfulness',
        description: 'Take a few minutes to notice your breath and what is around you.',
        summaryTrainer: 'For clients under stress, which costs them sleep and makes them eat.',
        summaryClient: 'Sit down, breathe slowly and count to ten. When your thoughts wander, start again at one.',
      },
      {
        type: HABIT_TYPES.journal,
        title: 'Journal',
        description: 'Write down what is on your mind.',
        summaryTrainer: 'Shows clients what stands in their way, and gives you both something to talk about.',
        summaryClient: 'Three sentences are enough: what went well, what didn’t, and what comes next.',
      },
      {
        type: HABIT_TYPES.prioritizeSelfCare,
        title: 'Prioritize self-care',
        description: 'Do something that is only for you.',
        summaryTrainer: 'For clients who look after everybody but themselves.',
        summaryClient: 'Put it into your calendar like any other appointment, even if it is ten minutes.',
      },
      {
        type: HABIT_TYPES.celebrateAWin,
        title: 'Celebrate a win',
        description: 'Name one thing that you did well today.',
        summaryTrainer: 'For clients who only see what they have missed.',
        summaryClient: 'Small wins count: a glass of water, an early night, a walk in the rain.',
      },
    ],
  },
  {
    category: HABIT_CATEGORIES.sleep,
    title: 'Sleep',
    items: [
      {
        type: HABIT_TYPES.digitalDetoxOneHourBeforeBed,
        title: 'Digital detox one hour before bed',
        description: 'Put phone, tablet and TV away an hour before you go to sleep.',
        summaryTrainer: 'For clients who lie awake, or who are tired whatever they do.',
        summaryClient: 'Charge your phone in another room, and get an alarm clock if you need one.',
      },
      {
        type: HABIT_TYPES.practiceBedtimeRitual,
        title: 'Practice a bedtime ritual',
        description: 'Do the same few calm things every evening before you go to sleep.',
        summaryTrainer: 'Works well for clients with changing hours: the ritual stays when the time doesn’t.',
        summaryClient: 'Dim the lights, stretch, read a page. Your body learns that it is time to sleep.',
      },
    ],
  },
];

const kinds = LIST.flatMap(({ items }) => items);

/** Returns the template of a type. Custom habits and unknown types get the empty one. */
export const getHabitByType = (type: string) => kinds.find((kind) => kind.type === type) ?? HABIT_TEMPLATE;
