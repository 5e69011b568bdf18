import { moreScreenImages as more } from '@/feature/home/more/images';

/** The images of the notification settings. Some of them are also on the More screens. */
export const settingsImages = {
  newMessage: more.messageNew,
  comment: more.newCommentsNew,
  groupNotification: more.groupNotificationNew,
  trainerUpdates: more.trainerUpdate,
  dailyReminder: more.dailyReminder,
  appointmentReminder: more.appointmentReminderNew,
  testNotification: more.testNotification,
  activities: require('@/assets/made/settings/activities.png'),
  appointment: require('@/assets/made/settings/appointment.png'),
  paymentEvent: require('@/assets/made/settings/payments.png'),
  zapierEvents: require('@/assets/made/settings/automations.png'),
  digest: require('@/assets/made/settings/digest.png'),
  news: require('@/assets/made/settings/news.png'),
};
