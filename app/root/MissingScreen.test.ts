import { plainName } from '@/root/MissingScreen';

test.each([
  ['MealFullDetails', 'Meal full details'],
  ['EditProfileReimagine', 'Edit profile'],
  ['ProspectFindClubReImagine', 'Prospect find club'],
  ['XolNotificationCenter', 'Notification center'],
  ['LoginScreen', 'Login'],
  ['MessengerThreadV4', 'Messenger thread'],
  ['PaymentInfoXOL', 'Payment info XOL'],
  ['FMSEdit', 'FMS edit'],
  ['FindAClass', 'Find a class'],
  ['editPlan', 'Edit plan'],
])('the route %s is called "%s"', (routeName, name) => {
  expect(plainName(routeName)).toBe(name);
});
