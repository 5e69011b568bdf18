import { Resvg } from '@resvg/resvg-js';
import { photoPaths as paths } from '@/feature/progress/photos/paths';
import { type PhotoDay, Pose, type PoseName, poses } from '@/feature/progress/photos/types';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { type Api, type Call, Download, Refusal } from '../api';
import { notifyOfCalendarChange } from '../notices';
import { type PlannedItem, planOf } from '../seed/calendar';
import { drawPhoto } from '../seed/photos';
import { add, onDay, ownerOf, remove } from './calendar';
import { countOnPhoto } from './comments';
import { findManaged } from './user';

const { Photo, ReminderPhoto } = CalendarItemType;

type Series = PlannedItem & CalendarItem<typeof Photo>;
const isSeries = (item: PlannedItem): item is Series => item.type === Photo;
const seriesOf = ({ business }: Call, userID: number) => planOf(business, userID).filter(isSeries);
const photosIn = ({ detail }: Series) => poses.map((pose) => detail[pose]).filter((id) => id !== undefined);

const toDay = (call: Call, item: Series): PhotoDay => {
  const counts = Object.entries(item.detail).map(([pose, id]) => [pose, countOnPhoto(call, id as number, item)]);
  return { date: item.date, ...item.detail, numberOfComments: Object.fromEntries(counts) };
};

/** Updates the id of a series, which is the id of its first photo. */
const updateSeriesId = (item: Series) => {
  item.id = photosIn(item)[0];
};

const findSeries = (call: Call, photoID: number) => {
  const users = Object.keys(call.business.plans).map(Number);
  const found = users.flatMap((userID) => seriesOf(call, userID)).find((item) => photosIn(item).includes(photoID));
  if (!found) throw new Refusal(404, 'This photo has been deleted', 404);
  return found;
};

type ListRequest = {
  userID: number;
  count?: number;
  startDay?: number;
  startDate?: string;
  endDate?: string;
  next?: number;
  previous?: number;
};
const getList = (call: Call<ListRequest>) => {
  const { userID, count, startDay = 0, startDate = '', endDate = '9999', next, previous } = call.body;
  findManaged(call, userID);
  const days = seriesOf(call, userID)
    .map((item) => toDay(call, item))
    .sort((one, other) => (one.date < other.date ? 1 : -1));
  if (count !== undefined) return days.slice(startDay, startDay + count);
  if (next !== undefined) return days.filter(({ date }) => date > startDate).slice(-next);
  if (previous !== undefined) return days.filter(({ date }) => date < startDate).slice(0, previous);
  return days.filter(({ date }) => date >= startDate && date <= endDate);
};

const draw = (svg: string, width: number) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng();
const drawn = new Map<string, Buffer>();
/** Draws an image and caches it for all sandboxes in this process. */
const drawOnce = (svg: string, width: number) => {
  const key = `${width} ${svg}`;
  const picture = drawn.get(key) ?? draw(svg, width);
  drawn.set(key, picture);
  return new Download('image/png', picture);
};

const getImage = (call: Call) => {
  const [userID, photoID] = [Number(call.query.userID), Number(call.query.photoID)];
  findManaged(call, userID);
  const isSmall = call.query.size === 'thumbnail';
  const file = call.business.photoFiles[photoID];
  if (file) {
    if (!isSmall) return new Download('image/jpeg', file);
    const content = `<image width="300" height="400" preserveAspectRatio="xMidYMid slice" href="data:image/jpeg;base64,${file.toString('base64')}"/>`;
    return new Download(
      'image/png',
      draw(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400">${content}</svg>`, 240),
    );
  }
  const series = seriesOf(call, userID).find((item) => photosIn(item).includes(photoID));
  const pose = series && poses.find((name) => series.detail[name] === photoID);
  if (!pose) throw new Refusal(404, 'This photo has been deleted', 404);
  return drawOnce(drawPhoto(call.business, userID, series.date, pose), isSmall ? 240 : 1080);
};

/** Stores a photo. It replaces the day's photo in the same pose. The series replaces a planned entry to take photos. */
const upload = (call: Call<Buffer>) => {
  const { business, body, query, headers } = call;
  const [userID, date] = [Number(query.userID), query.date];
  findManaged(call, userID);
  const pose = poses.find((name) => Pose[name] === Number(query.pose)) as PoseName;
  if (headers['content-type'] !== 'image/jpeg' || body.length !== Number(query.fileSize) || !pose) {
    throw new Refusal(406, 'This is not the photo that was announced', 406);
  }
  business.nextItemID += 1;
  const photoID = business.nextItemID;
  business.photoFiles[photoID] = body;
  if (!onDay(call, userID, [Photo], date).length) {
    remove(call, userID, onDay(call, userID, [ReminderPhoto], date));
    add(call, userID, { type: Photo, title: 'Progress photos', date, status: 'tracked', detail: {} });
  }
  const series = seriesOf(call, userID).find((item) => item.date === date) as Series;
  series.detail = { ...series.detail, [pose]: photoID };
  updateSeriesId(series);
  return { code: 0, id: photoID };
};

export const photosApi: Api = {
  [paths.getList]: (call) => ({ photos: getList(call) }),
  [paths.getPhotoListByDate]: (
    call: Call<{ photoID?: number; userid: number; startDate: string; endDate: string }>,
  ) => {
    const { photoID, userid, startDate, endDate } = call.body;
    if (photoID === undefined) return { photos: getList({ ...call, body: { userID: userid, startDate, endDate } }) };
    const series = findSeries(call, photoID);
    findManaged(call, ownerOf(call, [Photo], series.id));
    return { photos: [toDay(call, series)] };
  },
  [paths.getImage]: getImage,
  [paths.upload]: upload,
  [paths.delete]: (call: Call<{ userid: number; photoid: number[] }>) => {
    const { userid, photoid } = call.body;
    findManaged(call, userid);
    for (const item of seriesOf(call, userid)) {
      const kept = Object.entries(item.detail).filter(([, id]) => !photoid.includes(id));
      item.detail = Object.fromEntries(kept);
      if (kept.length) updateSeriesId(item);
      else remove(call, userid, [item]);
    }
  },
  [paths.move]: (call: Call<{ firstPhotoID: number; date: string }>) => {
    const { firstPhotoID, date } = call.body;
    const series = findSeries(call, firstPhotoID);
    const userID = ownerOf(call, [Photo], series.id);
    series.date = date;
    notifyOfCalendarChange(call, userID);
  },
};
