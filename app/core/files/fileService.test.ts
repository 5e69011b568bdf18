import { firstValueFrom, of, Subject, throwError } from 'rxjs';
import { FileService } from '@/core/files/fileService';
import { uploadService } from '@/core/files/uploadService';
import { RequestService } from '@/core/server/RequestService';
import { files } from '@/platform/files/files';

const host = 'https://api.test';
const photo = { uri: 'file:///a.jpg', attachTo: 7, attachType: 'profileIcon' };

/** The service of a signed-in user. The server no longer accepts the token "old". */
const start = () => {
  const requestService = new RequestService(host);
  const renew = jest.fn(async () => 'new');
  requestService.updateHeaders({ Authorization: 'old' });
  requestService.addResponseInterceptor(jest.fn(), jest.fn(), renew);
  return { service: new FileService(requestService), requestService, renew };
};

test('an expired token is renewed for uploads and downloads, and never sent to other hosts', async () => {
  const upload$ = jest
    .spyOn(uploadService, 'uploadMultipart')
    .mockImplementation(({ params }) =>
      params.headers?.Authorization === 'new' ? of({ id: 3 }) : throwError(() => 401),
    );
  const download$ = jest
    .spyOn(files, 'download$')
    .mockImplementation(({ headers }) =>
      of(headers?.Authorization === 'old' ? { status: 401, refusal: '' } : { status: 200 }),
    );
  const { service, renew } = start();
  expect(await firstValueFrom(service.uploadFile$(photo))).toEqual({ id: 3 });
  expect(await firstValueFrom(service.downloadS3File$('/a.pdf', `${host}/file/getFile`))).toMatchObject({
    respInfo: { status: 200 },
  });
  expect([upload$.mock.calls.length, download$.mock.calls.length, renew.mock.calls.length]).toEqual([2, 2, 2]);

  await firstValueFrom(service.downloadS3File$('/a.pdf', 'https://store.example/7'));
  expect(download$.mock.lastCall?.[0].headers).toBeUndefined();
});

test('the upload of a voice message is cancelled at sign-out', () => {
  const stored = new Subject<string>();
  jest.spyOn(uploadService, 'uploadRaw').mockReturnValue(stored);
  const { service, requestService } = start();
  const goOn = jest.fn();
  service.uploadFileToPresignedURL$({ url: 'https://store.example/8', filePath: '/a.mp4' }).subscribe(goOn);
  requestService.removeHeader('Authorization');
  stored.next('');
  expect(goOn).not.toHaveBeenCalled();
});

test('a stalled download fails, so that the offline queue can continue', async () => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => undefined));
  const failed = jest.fn();
  start().service.getProfileImage$(7).subscribe({ error: failed });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(failed).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(120_000);
  expect(failed).toHaveBeenCalled();
});
