export const attachmentPaths = { getList: '/file/getList' } as const;
