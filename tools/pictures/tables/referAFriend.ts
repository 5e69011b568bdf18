/*
 * Uses a people-hugging backdrop as the only picture of its group.
 */
import { backdrop } from '../scene';
import type { PictureTable } from '../types';

export default { referAFriend: { friends: backdrop('people-hugging') } } satisfies PictureTable;
