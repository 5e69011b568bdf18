import { dayjs } from '@/common/dates/dayjs';
import type { Business, Seed } from '../business';
import type { PlannedItem } from './calendar';
import { lot } from './form';

export type SandboxComment = {
  id: number;
  userID: number;
  text: string;
  rpe?: number;
  /** The time in UTC. */
  created: string;
  reactions: { userID: number; reaction: string }[];
};

declare module '../business' {
  interface Business {
    /**
     * The comments by the type and id of their item, the oldest first. Read them with `commentsOn`, which generates the initial
     * ones.
     */
    comments: Record<string, SandboxComment[]>;
    nextCommentID: number;
  }
}

const exchanges: Record<string, [coach: string, client: string][]> = {
  dailyWorkout: [
    ['Strong session! How did the last set feel?', 'Tough, but I kept my form. Thanks!'],
    ['Good pace today. Same again next week.', 'I’ll be there. My legs will be sore tomorrow.'],
    ['Well done. Rest a little longer between the sets next time.', 'Will do!'],
  ],
  dailyNutrition: [
    ['A colourful plate! A bit more protein at breakfast would help.', 'I’ll try eggs tomorrow.'],
    ['You have hit your goal, keep going.', 'It’s getting easier every week.'],
  ],
  progressPhoto: [['I can really see the difference in your shoulders.', 'That made my day!']],
  bodyStats: [['The trend is right, don’t mind single days.', 'Good to know, I was a little worried.']],
};

/**
 * Returns the comments on an item. Generates the initial ones: the coach writes first, one hour after noon of the item's day.
 */
export const commentsOn = (business: Business, type: string, id: number, userID: number, item: PlannedItem) => {
  const key = `${type}_${id}`;
  business.comments[key] ??= Array.from({ length: item.numberOfComments ?? 0 }, (_, index) => {
    const talks = exchanges[type] ?? exchanges.dailyWorkout;
    const talk = talks[Math.floor(lot(id, 41) * talks.length)];
    business.nextCommentID += 1;
    return {
      id: business.nextCommentID,
      userID: index % 2 ? userID : (business.profiles[userID].trainerID ?? userID),
      text: talk[index % 2],
      created: dayjs
        .utc(item.date)
        .add(13 * 60 + index * 25, 'minute')
        .format('YYYY-MM-DDTHH:mm:ss'),
      reactions: [],
    };
  });
  return business.comments[key];
};

export const seedComments: Seed = (business) => {
  business.comments = {};
  business.nextCommentID = 700;
};
