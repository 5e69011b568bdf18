export const customLinkPaths = { getCustomLinks: 'group/getCustomLinks', getFile: 'file/getFile' } as const;
