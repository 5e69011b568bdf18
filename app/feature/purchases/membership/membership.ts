/* The functions for memberships that epics use, as one service. Screens import them directly from their files. */

export * from '@/feature/purchases/membership/cancel';
export * from '@/feature/purchases/membership/freeze';
export * from '@/feature/purchases/membership/overview';
export * from '@/feature/purchases/membership/selectors';
export { FreezeFrequency, FreezeType } from '@/feature/purchases/membership/types';

declare module '@/core/store/state' {
  interface Services {
    Membership: typeof import('@/feature/purchases/membership/membership');
  }
}
