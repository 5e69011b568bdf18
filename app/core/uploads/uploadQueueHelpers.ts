/*
 * Contains the steps with which the reducer changes the queue; an id that isn't in the queue
 * changes no item.
 */
import type { UploaderState, UploadQueueItem } from '@/core/uploads/types';

type Id = number | string;

/**
 * Gives a whole number from 1 to 10,000,000; a random value of 0.5 becomes 5,000,001. Numbers can
 * repeat, so `freshId` draws again if the queue already has the id.
 */
export const createId = () => Math.floor(Math.random() * 10_000_000 + 1);

/** Changes the given array, unlike the other functions here, which return a new one. */
export const addToQueue = (queue: UploadQueueItem[], item: UploadQueueItem) => {
  queue.push(item);
  return queue;
};
export const removeFromQueue = (queue: UploadQueueItem[], id: Id) => queue.filter((item) => item.id !== id);

export const setFailed = (queue: UploadQueueItem[], id: Id, failed: boolean) =>
  queue.map((item) => (item.id === id ? { ...item, failed } : item));
export const setFailedAll = (queue: UploadQueueItem[]) => queue.map((item) => ({ ...item, failed: true }));

export const setDone = (queue: UploadQueueItem[], id: Id) =>
  queue.map((item) => (item.id === id ? { ...item, done: true } : item));
/**
 * Items without a `done` field count as unfinished and stay.
 */
export const removeAllDone = (queue: UploadQueueItem[]) => queue.filter((item) => !item.done);

export const getItemsByType = ({ queue }: UploaderState, type: string) => queue.filter((item) => item.type === type);
