const load = (sandbox?: { origin: string }) => {
  jest.resetModules();
  jest.doMock('@/platform/sandbox/sandbox', () => ({ sandbox }));
  return (require('@/core/server/reach') as typeof import('@/core/server/reach')).reach;
};

test.each([
  [
    'https://api.quillmoor.com/v14/file/getFile?id=7',
    'http://localhost:8080/_/api.quillmoor.com/v14/file/getFile?id=7',
  ],
  ['wss://ws.quillmoor.com/ws?token=a', 'ws://localhost:8080/_/ws.quillmoor.com/ws?token=a'],
  ['https://quillmoor.com', 'http://localhost:8080/_/quillmoor.com'],
  ['https://quillmoor.com.evil.org/v14', undefined],
  ['https://notquillmoor.com/v14', undefined],
  ['https://www.fitbit.com/quillmoor.com', undefined],
  ['/calendar/getList', undefined],
  ['file:///photos/1.png', undefined],
])('a sandbox build finds %s at %s', (address, found = address) => {
  expect(load({ origin: 'http://localhost:8080' })(address)).toBe(found);
  expect(load()(address)).toBe(address);
});

test('a sandbox behind https is reached safely too', () => {
  const reach = load({ origin: 'https://demo.example.org' });
  expect(reach('wss://ws.quillmoor.com/ws')).toBe('wss://demo.example.org/_/ws.quillmoor.com/ws');
});
