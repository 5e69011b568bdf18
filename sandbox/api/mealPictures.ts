/*
 * Serves meal pictures as downloads. Both handlers look up a meal or a template and let `show`
 * choose between an uploaded file, a drawn dish and a 404.
 */
import { mealPicturePaths as paths } from '@/feature/nutrition/mealTracker/paths';
import { type Api, type Call, Download, Refusal } from '../api';
import { drawDish, type Look } from '../dish';
import { findDay, findMeal } from '../nutritionDays';

/** Returns the uploaded photo, or a drawing of the dish. */
const show = (
  { business }: Call,
  file: number | undefined,
  dish: (Look & { name: string }) | undefined,
  table: number,
) => {
  // File numbers start at 1, so file 3 is `files[2]`. A missing number or 0 goes on to the
  // drawing.
  const uploaded = file && business.files[file - 1];
  if (uploaded) return new Download(uploaded.type, uploaded.content);
  if (!dish) throw new Refusal(404, 'There is no photo', 404);
  return new Download('image/png', drawDish(dish.name, dish, table));
};

export const mealPicturesApi: Api = {
  [paths.meal]: (call) => {
    const id = Number(call.query.id);
    const { photo, look } = findMeal(findDay(call, id), call.query.mealGuid);
    return show(call, photo, look, id);
  },
  [paths.template]: (call) => {
    const id = Number(call.query.id);
    // The number is the ID of the template's media and, in `show`, also the file number.
    const template = call.business.mealTemplates.find(({ media }) => media?.id === id);
    return show(call, id, template?.look, id);
  },
};
