import type { PortionType } from '@/feature/progress/habits/types';

type Example = { key: string; title: string; example?: string };

const list = (...examples: [title: string, example?: string][]): Example[] =>
  examples.map(([title, example]) => ({ key: title, title, example }));

/** Examples of foods for each type of portion. */
export const portionExamples: Record<PortionType, Example[]> = {
  protein: list(
    ['Poultry', 'chicken or turkey, without the skin'],
    ['Fish and seafood', 'salmon, tuna, shrimp'],
    ['Lean meat', 'beef, pork, lamb'],
    ['Eggs'],
    ['Dairy', 'Greek yogurt, cottage cheese'],
    ['Soy', 'tofu, tempeh, edamame'],
    ['Legumes', 'lentils, chickpeas, beans'],
  ),
  veggies: list(
    ['Leafy greens', 'spinach, kale, lettuce'],
    ['Cabbages', 'broccoli, cauliflower, Brussels sprouts'],
    ['Roots', 'carrots, beets, radishes'],
    ['Peppers and tomatoes'],
    ['Cucumber and zucchini'],
    ['Mushrooms'],
    ['Green beans and peas'],
  ),
  carbs: list(
    ['Whole grains', 'oats, brown rice, quinoa'],
    ['Wholegrain bread and pasta'],
    ['Potatoes', 'white or sweet'],
    ['Corn'],
    ['Fruit', 'apples, berries, bananas'],
    ['Legumes', 'lentils, chickpeas, beans'],
  ),
  fat: list(
    ['Nuts', 'almonds, walnuts, cashews'],
    ['Seeds', 'sunflower, pumpkin, chia'],
    ['Oils', 'olive, rapeseed, avocado'],
    ['Nut butter', 'without added sugar'],
    ['Avocado'],
    ['Olives'],
  ),
};
