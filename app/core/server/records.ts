declare const named: unique symbol;
/** The name of a record on the server that can be changed. Only the functions of `records` create it. */
export type RecordName = string & { [named]: true };

type Id = number | string;
const record = (kind: string, ...ids: (Id | undefined)[]) => [kind, ...ids].join(' ') as RecordName;

/**
 * The names of all records that can be changed on the server. Changes of the same record are sent one after the other.
 * So two changes need the same name if one could overwrite the other, and otherwise different names, so that they
 * needn't wait.
 */
export const records = {
  // Users
  user: (userID: Id) => record('user', userID),
  profile: (userID?: Id) => record('profile', userID),
  settings: (userID: Id) => record('settings', userID),
  consultation: (userID: Id) => record('consultation', userID),
  tiles: (userID: Id) => record('tiles', userID),
  terms: () => record('terms'),
  guest: () => record('guest'),
  device: () => record('device'),
  /** One record for all notifications, since "mark all as read" would overwrite a change of a single one. */
  notifications: (userID: Id) => record('notifications', userID),
  trainerNote: (id: Id) => record('trainer note', id),
  checkInForm: (id: Id) => record('check-in form', id),
  file: (id: Id) => record('file', id),
  video: (id: Id) => record('video', id),

  // Conversations
  threadRead: (threadID: Id) => record('thread read', threadID),
  threadArchived: (threadID: Id) => record('thread archived', threadID),
  threadNotification: (threadID: Id) => record('thread notification', threadID),
  message: (id: Id) => record('message', id),
  messageReaction: (id: Id) => record('message reaction', id),
  commentReaction: (commentID: Id, reaction: string) => record('comment reaction', commentID, reaction),
  group: (id: Id) => record('group', id),
  groupSettings: (id: Id) => record('group settings', id),
  groupMember: (id: Id, userID: Id) => record('group member', id, userID),
  challenge: (id: Id) => record('challenge', id),
  challengeMembers: (id: Id) => record('challenge members', id),

  // Schedule
  appointment: (id: Id) => record('appointment', id),
  attendance: (appointmentID: Id, attendeeID?: Id) => record('attendance', appointmentID, attendeeID),
  /**
   * A class with its bookings and waitlist. The user and the start time identify the class, because nobody is in two
   * classes at the same time.
   */
  clubClass: (userID: Id, start: Id) => record('club class', userID, start),
  reminder: (id: Id) => record('reminder', id),
  favoriteClub: (userID: Id, clubID: Id) => record('favorite club', userID, clubID),

  // Training
  phase: (id: Id) => record('phase', id),
  workout: (id: Id) => record('workout', id),
  dailyWorkout: (id: Id) => record('daily workout', id),
  workoutNote: (id: Id) => record('workout note', id),
  exercise: (id: Id) => record('exercise', id),
  cardio: (id: Id) => record('cardio', id),

  // Progress
  goal: (id: Id) => record('goal', id),
  goals: (userID: Id, type: string) => record('goals', userID, type),
  habit: (id: Id) => record('habit', id),
  habitDay: (dailyItemID: Id) => record('habit day', dailyItemID),
  /**
   * One record for the entries of all days, so that their changes are sent in order: each day has only one entry, so an
   * entry can only move to a day after that day's old entry has been moved or deleted.
   */
  bodyStats: (userID: Id) => record('body stats', userID),
  movementScreen: (id: Id) => record('movement screen', id),
  photos: (firstID: Id) => record('photos', firstID),
  activities: (userID: Id) => record('activities', userID),
  sleep: (userID: Id) => record('sleep', userID),
  healthDay: (type: string, userID: Id, date: string) => record('health day', type, userID, date),
  healthPartner: (name: string) => record('health partner', name),

  // Nutrition
  nutritionDay: (userID: Id, date: string) => record('nutrition day', userID, date),
  meal: (guid: Id) => record('meal', guid),
  food: (userID: Id, foodID: Id) => record('food', userID, foodID),
  favoriteFood: (userID: Id, foodID: Id) => record('favorite food', userID, foodID),
  mealTemplate: (id: Id) => record('meal template', id),
  mealPlan: (userID: Id) => record('meal plan', userID),
  groceriesOf: (userID: Id) => record('groceries of', userID),
  groceryList: (id: Id) => record('grocery list', id),
  water: (userID: Id, date: string) => record('water', userID, date),

  // Purchases
  membership: () => record('membership'),
  paymentMethods: () => record('payment methods'),
  recurringService: (id: Id) => record('recurring service', id),
  subscription: (id: Id) => record('subscription', id),
};
