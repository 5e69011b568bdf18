/** The category of foods that aren't sorted yet. */
export const AWAITING_FOOD_CATEGORIZATION_ID = 0;
const OTHER = 1;

const labels: Record<number, string> = {
  [AWAITING_FOOD_CATEGORIZATION_ID]: 'Uncategorized',
  [OTHER]: 'Other',
  100: 'Dairy and egg',
  200: 'Spices and Herbs',
  300: 'Baby foods',
  400: 'Fats and oils',
  500: 'Poultry products',
  600: 'Soups and sauces',
  700: 'Sausages and meats',
  800: 'Breakfast cereals',
  900: 'Fruits and juices',
  1000: 'Pork products',
  1100: 'Vegetables',
  1200: 'Nuts and seeds',
  1300: 'Beef products',
  1400: 'Beverages',
  1500: 'Seafood',
  1600: 'Beans',
  1700: 'Lamb veal & game',
  1800: 'Baked products',
  1900: 'Sweets',
  2000: 'Cereals and pasta',
  2100: 'Fast foods',
  2200: 'Entrees and sides',
  2500: 'Snacks',
  3500: 'Ethnic foods',
  3600: 'Restaurant Foods',
  1000005: 'Brands',
};

/** The names on a grocery list for the food groups of the U.S. Department of Agriculture. */
export const foodCategoryOptions: Record<number, { label: string; value: number } | undefined> = Object.fromEntries(
  Object.entries(labels).map(([id, label]) => [id, { label, value: Number(id) }]),
);

const sortKey = (id: number) => labels[id].toLowerCase();

/** Sorted by name, with "Other" and "Uncategorized" at the end. */
export const sortedFoodCategoryIds = [
  ...Object.keys(labels)
    .map(Number)
    .filter((id) => id !== OTHER && id !== AWAITING_FOOD_CATEGORIZATION_ID)
    .sort((one, other) => (sortKey(one) < sortKey(other) ? -1 : 1)),
  OTHER,
  AWAITING_FOOD_CATEGORIZATION_ID,
];
