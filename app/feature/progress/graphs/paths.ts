export const graphPaths = { getBodystats: 'graph/getBodystats', getFMS: 'graph/getFMS' } as const;
